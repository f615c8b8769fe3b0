/*
 * Cuts a closed solid by clipping whole polygons, and closes the opening with new faces. Load
 * merges vertices by position into points and groups these into shells; Reserve comes after it,
 * since it sizes buffers by the loaded parts. Cut classifies the vertices, clips the faces from
 * parts into nextParts, closes the cut, and only then compacts the vertices. Until that last step,
 * corners read from parts are old indices, while those written to nextParts are already new ones.
 * The crossings connect the steps: neighbouring faces find the same crossing through point ids,
 * and CloseCut follows the links that JoinCrossings set.
 */
#include "engine/mesh/Polyhedron.h"

#include <bit>

namespace Engine {

namespace {

/// Points up to this far beyond a plane count as on it. The rounding error of new vertices is smaller, so
/// cutting again with the same plane changes nothing.
constexpr double Tolerance = 1e-6;

double DistanceTo(const Plane& plane, const Vector3& p) {
    // The product of two floats is exact in double, so only the additions round, which keeps the
    // error small compared with Tolerance. Positive distances are on the side that a cut removes.
    return static_cast<double>(plane.normal.x) * static_cast<double>(p.x) + static_cast<double>(plane.normal.y) * static_cast<double>(p.y) +
           static_cast<double>(plane.normal.z) * static_cast<double>(p.z) + static_cast<double>(plane.distance);
}

// Multiplies in 64 bits and returns the upper half, where the bits of both inputs are well mixed.
// Callers mask the result with the table size minus one, so the size must be a power of two.
uint32_t HashOf(uint32_t a, uint32_t b) { return static_cast<uint32_t>((a * 0x9E37'79B9'7F4A'7C15u + b) * 0xD6E8'FEB8'6659'FD93u >> 32); }

/// The two coordinate axes onto which a face is projected: all but the dominant axis of its normal, in the order
/// that keeps the winding.
void ProjectionAxes(const Vector3& normal, int& u, int& v) {
    const Vector3 size = glm::abs(normal);
    // Dropping the largest component gives the projection with the greatest area, so a face can't
    // collapse into a line. On a tie, either axis will do.
    const int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
    u = (axis + 1) % 3;
    v = (axis + 2) % 3;
    // Seen from behind, the projection would be mirrored. For the normal (0, 0, -1), u and v
    // change from 0, 1 to 1, 0, which keeps a counter-clockwise contour counter-clockwise.
    if (normal[axis] < 0) std::swap(u, v);
}

}  // namespace

// Clearing keeps the capacity, so that the lists can be filled again in the next cut without
// allocating.
void Polyhedron::Part::Clear() {
    triangles.clear();
    faces.clear();
    corners.clear();
    ends.clear();
    faceTriangles.clear();
}

void Polyhedron::Load(const Mesh& mesh, size_t cutSubMesh) {
    vertices = mesh.vertices;
    points.assign(vertices.size(), {None, 0});
    pointCount = 0;
    // The extreme vertices are stored as indices, which mean nothing for the new mesh.
    hasExtremes = false;
    outline.clear();
    // Find the vertices at the same position, whatever their normals and colours.
    slots.assign(std::bit_ceil(vertices.size() * 2 + 2), None);
    for (uint32_t i = 0; i < vertices.size(); ++i) {
        // Zero and negative zero compare equal but have different bits, so without this they would
        // hash differently and equal positions could get two points.
        const Vector3 p = vertices[i].position + 0.0f;  // removes negative zeros
        uint32_t slot = HashOf(std::bit_cast<uint32_t>(p.x) ^ std::bit_cast<uint32_t>(p.z) * 31, std::bit_cast<uint32_t>(p.y));
        for (;; ++slot) {
            // Linear probing: a slot holds the first vertex found at its position, and a different
            // position moves on to the next slot. The table has more than twice as many slots as
            // vertices, so there is an empty one to stop at.
            uint32_t& at = slots[slot & (slots.size() - 1)];
            if (at == None) at = i;
            if (vertices[at].position != p) continue;
            points[i].id = at == i ? pointCount++ : points[at].id;
            break;
        }
    }
    // The table is used again for crossings. With a size of zero, the first call of FindCrossing
    // sets it up anew.
    slots.clear();

    // Find the shells: a union-find over the points of all triangles.
    std::vector<uint32_t> shells(pointCount);
    // Each point starts as its own root. Looking up a root also shortens the path to it, so later
    // lookups are faster.
    for (uint32_t i = 0; i < pointCount; ++i) shells[i] = i;
    const auto shellOf = [&](uint32_t vertex) {
        uint32_t point = points[vertex].id;
        while (shells[point] != point) point = shells[point] = shells[shells[point]];
        return point;
    };
    // Links the second and third corner of each triangle to the first. As this joins points and
    // not vertices, a shell holds together across hard edges, where vertices are duplicated.
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3)
        for (size_t k = 1; k < 3; ++k) shells[shellOf(mesh.indices[i + k])] = shellOf(mesh.indices[i]);
    for (uint32_t i = 0; i < vertices.size(); ++i) points[i].shell = shellOf(i);

    cutPart = cutSubMesh;
    // The part for the cut may lie beyond the mesh's sub-meshes: with two of them and a
    // `cutSubMesh` of 2, there are three parts, the last one empty until the first cut.
    parts.resize(std::max(mesh.subMeshes.size(), cutPart + 1));
    nextParts.resize(parts.size());
    for (size_t i = 0; i < parts.size(); ++i) {
        parts[i].Clear();
        if (i >= mesh.subMeshes.size()) continue;
        const auto begin = mesh.indices.begin() + mesh.subMeshes[i].first;
        parts[i].triangles.assign(begin, begin + mesh.subMeshes[i].count);
    }
}

void Polyhedron::Reserve() {
    constexpr size_t Spare = 1024;  // more than one face has corners, even after many cuts
    // Counts from the current size and not the capacity, so calling Reserve repeatedly doesn't
    // make the buffers grow each time.
    const auto reserve = [](size_t count, auto&... lists) { (lists.reserve(lists.size() + count), ...); };
    reserve(2 * Spare, vertices, points, newIndices, newVertices, newPoints, crossings, nodes, order, positions, projected, outline);
    reserve(4 * Spare, slots);
    for (size_t i = 0; i < parts.size(); ++i) {
        nextParts[i].triangles.reserve(parts[i].triangles.size() + Spare);
        // Both sets need the space, because Cut swaps them and each is written in turn.
        for (Part* part : {&parts[i], &nextParts[i]}) {
            reserve(Spare, part->faces, part->ends);
            reserve(8 * Spare, part->corners);
            reserve(16 * Spare, part->faceTriangles);
        }
    }
    triangulator.Reserve(Spare);
}

// A polygon counts as one face, however many triangles it is drawn with.
size_t Polyhedron::FaceCount() const {
    size_t count = 0;
    for (const Part& part : parts) count += part.triangles.size() / 3 + part.faces.size();
    return count;
}

/// Decides which vertices are kept, and assigns their new indices. Returns false if it is all or none of them.
bool Polyhedron::Classify(const Plane& cutPlane) {
    plane = cutPlane;
    newIndices.resize(vertices.size());
    keptCount = 0;
    for (size_t i = 0; i < vertices.size(); ++i) {
        const bool isKept = DistanceTo(plane, vertices[i].position) <= Tolerance;
        // Kept vertices are numbered in their old order without gaps: kept, removed, kept becomes
        // 0, None, 1. A new index is therefore at most the old one, which Cut needs to compact the
        // list in place.
        newIndices[i] = isKept ? keptCount : None;
        keptCount += isKept;
    }
    // An empty solid also ends here, since no vertex is kept.
    return keptCount != 0 && keptCount != vertices.size();
}

uint32_t Polyhedron::FindCrossing(uint32_t kept, uint32_t removed) {
    // The key is the pair of points, not of vertices. Two faces that meet at a hard edge have
    // different vertices there, but must get the same crossing, or the cut would have a gap.
    const uint32_t a = points[kept].id, b = points[removed].id;
    // Grows the table before it is more than half full, so that probing finds an empty slot: 128
    // crossings turn 256 slots into 512. The entries must be inserted again because their slots
    // depend on the size.
    if (crossings.size() * 2 >= slots.size()) {
        slots.assign(std::max<size_t>(256, slots.size() * 2), None);
        for (uint32_t i = 0; i < crossings.size(); ++i) {
            uint32_t slot = HashOf(crossings[i].kept, crossings[i].removed);
            while (slots[slot & (slots.size() - 1)] != None) ++slot;
            slots[slot & (slots.size() - 1)] = i;
        }
    }
    for (uint32_t slot = HashOf(a, b);; ++slot) {
        uint32_t& at = slots[slot & (slots.size() - 1)];
        if (at != None) {
            if (crossings[at].kept == a && crossings[at].removed == b) return at;
            continue;
        }
        at = static_cast<uint32_t>(crossings.size());
        const Vector3 &from = vertices[kept].position, &to = vertices[removed].position;
        // A kept vertex may be up to Tolerance beyond the plane. Clamping its distance to zero
        // puts the crossing exactly on the vertex instead of outside the edge. The removed end is
        // farther out than Tolerance, so the divisor below isn't zero.
        const double inside = std::min(DistanceTo(plane, from), 0.0), outside = DistanceTo(plane, to);
        // With the kept end at -3 and the removed end at 1, t is -3 / (-3 - 1) = 0.75.
        const double t = inside / (inside - outside);
        Crossing crossing{a, b};
        for (int i = 0; i < 3; ++i) {
            const auto start = static_cast<double>(from[i]);
            crossing.position[i] = static_cast<float>(start + (static_cast<double>(to[i]) - start) * t);
        }
        crossing.t = static_cast<float>(t);
        // The crossing becomes a point of its own, with an id not used since Load. The vertices
        // that different faces create here share it, so the next cut sees them as connected.
        crossing.point = {pointCount++, points[kept].shell};
        crossings.push_back(crossing);
        return at;
    }
}

/// The vertex where an edge of the face crosses the plane, interpolated between the edge's vertices.
uint32_t Polyhedron::VertexAt(uint32_t index, uint32_t kept, uint32_t removed) {
    Crossing& crossing = crossings[index];
    // Two faces that share both vertices of the edge also share the new one, which keeps smooth
    // shading smooth. At a hard edge the vertices differ, and a second vertex is created at the
    // same position.
    if (crossing.fromKept == kept && crossing.fromRemoved == removed) return crossing.vertex;
    const Vertex &a = vertices[kept], &b = vertices[removed];
    Vertex vertex{crossing.position, a.normal, a.uv + (b.uv - a.uv) * crossing.t, a.color};
    // Equal normals are copied as they are, so flat faces don't gather rounding errors over many
    // cuts.
    if (a.normal != b.normal) vertex.normal = Normalized(a.normal + (b.normal - a.normal) * crossing.t);
    if (a.color != b.color) {
        const auto mix = [&](uint8_t from, uint8_t to) {
            // The difference is computed as an int and may be negative: from 200 to 100 at t =
            // 0.25 gives 175.
            return static_cast<uint8_t>(std::lround(static_cast<float>(from) + static_cast<float>(to - from) * crossing.t));
        };
        vertex.color = {mix(a.color.r, b.color.r), mix(a.color.g, b.color.g), mix(a.color.b, b.color.b), mix(a.color.a, b.color.a)};
    }
    crossing.fromKept = kept;
    crossing.fromRemoved = removed;
    // Cut appends the new vertices after the kept ones, so this index is already final.
    crossing.vertex = keptCount + static_cast<uint32_t>(newVertices.size());
    newVertices.push_back(vertex);
    newPoints.push_back(crossing.point);
    return crossing.vertex;
}

/// Triangulates a face whose corners and contours have been added.
void Polyhedron::FinishFace(Part& to, size_t firstCorner, size_t firstEnd, const Vector3& normal) {
    // Expects `positions` to hold the same corners as the end of `to.corners`, in the same order.
    // With three corners, a plain triangle is enough and the ranges are given back; with none, the
    // face disappears.
    const size_t count = to.corners.size() - firstCorner;
    if (count == 3) to.triangles.insert(to.triangles.end(), to.corners.end() - 3, to.corners.end());
    if (count <= 3) {
        to.corners.resize(firstCorner);
        to.ends.resize(firstEnd);
        return;
    }
    int u, v;
    ProjectionAxes(normal, u, v);
    projected.clear();
    for (const Vector3& position : positions) projected.emplace_back(position[u], position[v]);
    // Corner numbers in the triangulation are relative to the face, and its length is measured by
    // how much the list grows.
    const size_t firstTriangle = to.faceTriangles.size();
    triangulator.Run(projected, std::span(to.ends).subspan(firstEnd), to.faceTriangles);
    to.faces.push_back({static_cast<uint32_t>(firstCorner), static_cast<uint32_t>(count), static_cast<uint32_t>(firstEnd),
                        static_cast<uint32_t>(to.ends.size() - firstEnd), static_cast<uint32_t>(firstTriangle),
                        static_cast<uint32_t>(to.faceTriangles.size() - firstTriangle), normal});
}

/// Clips the face's contours: collects the corners that are kept and the crossings with the plane. A contour that
/// leaves the kept half-space remains open; JoinCrossings closes it.
void Polyhedron::ClipContours(std::span<const uint32_t> corners, std::span<const uint32_t> ends, const Vector3& normal) {
    // The line where both planes meet. Only the order of the crossings along it matters, so the
    // normal needn't have unit length.
    const Vector3 direction = glm::cross(normal, plane.normal);
    nodes.clear();
    order.clear();
    uint32_t begin = 0;
    for (const uint32_t end : ends) {
        // `first` is the contour's first node and `last` the end of the current chain, or None if
        // the contour is outside at the moment.
        uint32_t first = None, last = None;
        const auto add = [&](const Node& node) {
            const auto added = static_cast<uint32_t>(nodes.size());
            nodes.push_back(node);
            if (last != None) nodes[last].next = added;
            if (first == None) first = added;
            last = added;
        };
        for (uint32_t i = begin; i < end; ++i) {
            const uint32_t a = corners[i], b = corners[i + 1 < end ? i + 1 : begin];
            const bool isKept = newIndices[a] != None;
            if (isKept) add({newIndices[a], vertices[a].position});
            // Both ends are on the same side, so the edge doesn't cross the plane.
            if (isKept == (newIndices[b] != None)) continue;
            const uint32_t kept = isKept ? a : b, removed = isKept ? b : a;
            const uint32_t crossing = FindCrossing(kept, removed);
            const Vector3& position = crossings[crossing].position;
            add({VertexAt(crossing, kept, removed), position, None, crossing, isKept, glm::dot(position, direction)});
            order.push_back(last);
            // Ends the chain at the exit, so the next entry starts a new one. For a square with
            // corners 0 and 1 kept, the chains are 0, 1, exit and entry, 0.
            if (isKept) last = None;
        }
        // Joins the end to the start if the contour is inside when it comes full circle. This
        // closes a contour that is kept entirely; one that is removed entirely has no nodes.
        if (last != None) nodes[last].next = first;
        begin = end;
    }
}

/// Closes the clipped contours. Along the line where face and plane intersect, the contours alternately leave and
/// enter the kept half-space. An edge joins each exit to the neighbouring entry; the face that closes the cut has
/// the same edge in the opposite direction.
void Polyhedron::JoinCrossings() {
    // Two crossings can only be joined in one way, so the usual case needs no sorting.
    if (order.size() > 2) std::sort(order.begin(), order.end(), [&](uint32_t a, uint32_t b) { return nodes[a].along < nodes[b].along; });
    size_t open = 0;
    for (size_t i = 0; i < order.size(); ++i) {
        const uint32_t node = order[i];
        // The front of `order` serves as a stack of unmatched nodes; it never overtakes the
        // reading position. If two exits follow each other, the second is matched first: exit,
        // exit, entry, entry gives an inner and an outer pair. As each contour leaves as often as
        // it enters, none remains.
        if (open == 0 || nodes[order[open - 1]].isExit == nodes[node].isExit) {
            order[open++] = node;
            continue;
        }
        const uint32_t other = order[--open], exit = nodes[node].isExit ? node : other, entry = nodes[node].isExit ? other : node;
        nodes[exit].next = entry;
        // The crossing where this face is left is where the neighbour across that edge is entered,
        // so the neighbour sets the next link. Together they form the contour that CloseCut
        // follows.
        crossings[nodes[entry].crossing].next = nodes[exit].crossing;
    }
}

/// Clips a face that intersects the plane. It remains one face, even if it falls apart into several contours.
void Polyhedron::ClipFace(std::span<const uint32_t> corners, std::span<const uint32_t> ends, const Vector3& normal, Part& to) {
    ClipContours(corners, ends, normal);
    JoinCrossings();
    const size_t firstCorner = to.corners.size(), firstEnd = to.ends.size();
    positions.clear();
    for (uint32_t i = 0; i < nodes.size(); ++i) {
        const size_t before = positions.size();
        for (uint32_t node = i; nodes[node].next != None;) {
            to.corners.push_back(nodes[node].vertex);
            positions.push_back(nodes[node].position);
            // Taking the link marks the node as visited. The walk ends on returning to its start,
            // and later starts on the same contour add nothing.
            node = std::exchange(nodes[node].next, None);
        }
        if (positions.size() == before) continue;
        if (positions.size() < before + 3) {  // degenerate: without it, the neighbouring faces share the edge
            positions.resize(before);
            to.corners.resize(firstCorner + before);
            continue;
        }
        to.ends.push_back(static_cast<uint32_t>(positions.size()));
    }
    FinishFace(to, firstCorner, firstEnd, normal);
}

/// Adds the faces that close the cut: one per shell, since the contours of different shells may intersect.
void Polyhedron::CloseCut(Part& to) {
    outline.clear();
    for (uint32_t first = 0; first < crossings.size(); ++first) {
        if (crossings[first].isVisited) continue;
        const size_t firstCorner = to.corners.size(), firstEnd = to.ends.size();
        positions.clear();
        // Starts at `first` because all crossings before it have been visited. Several contours of
        // one shell become one face, so a cut through a tube gets a ring and not two discs.
        for (uint32_t i = first; i < crossings.size(); ++i) {
            if (crossings[i].isVisited || crossings[i].point.shell != crossings[first].point.shell) continue;
            const size_t before = positions.size();
            for (uint32_t at = i; at != None && !crossings[at].isVisited; at = crossings[at].next) {
                const Vector3& position = crossings[at].position;
                crossings[at].isVisited = true;
                positions.push_back(position);
                // The cut gets its own vertices, because its normal and colour differ from those
                // of the faces around it. They still share the crossing's point.
                to.corners.push_back(keptCount + static_cast<uint32_t>(newVertices.size()));
                newVertices.push_back({position, plane.normal, {position.x, position.z}, cutColor});
                newPoints.push_back(crossings[at].point);
            }
            if (positions.size() < before + 3) {  // degenerate: without it, the neighbouring faces share the edge
                newVertices.resize(newVertices.size() - (positions.size() - before));
                newPoints.resize(newVertices.size());
                positions.resize(before);
                to.corners.resize(firstCorner + before);
                continue;
            }
            to.ends.push_back(static_cast<uint32_t>(positions.size()));
        }
        outline.insert(outline.end(), positions.begin(), positions.end());
        FinishFace(to, firstCorner, firstEnd, plane.normal);
    }
}

bool Polyhedron::Cut(const Plane& cutPlane) {
    if (!Classify(cutPlane)) return false;
    // Crossings depend on the plane, so those of the last cut must go, along with the table
    // entries that refer to them.
    crossings.clear();
    std::fill(slots.begin(), slots.end(), None);
    newVertices.clear();
    newPoints.clear();
    for (size_t i = 0; i < parts.size(); ++i) {
        // Reads from one set and writes to the other, so the spans into the old lists stay valid
        // while the new ones grow.
        const Part& from = parts[i];
        Part& to = nextParts[i];
        to.Clear();
        for (size_t k = 0; k < from.triangles.size(); k += 3) {
            const uint32_t* corners = &from.triangles[k];
            const uint32_t a = newIndices[corners[0]], b = newIndices[corners[1]], c = newIndices[corners[2]];
            const int kept = (a != None) + (b != None) + (c != None);
            if (kept == 3) {
                to.triangles.insert(to.triangles.end(), {a, b, c});
            } else if (kept != 0) {
                const Vector3& origin = vertices[corners[0]].position;
                const Vector3 normal = glm::cross(vertices[corners[1]].position - origin, vertices[corners[2]].position - origin);
                constexpr uint32_t end = 3;
                // With one corner kept, the result has three corners and remains a plain triangle;
                // with two, it has four and becomes a Face.
                ClipFace({corners, 3}, {&end, 1}, normal, to);
            }
        }
        for (const Face& face : from.faces) {
            const std::span corners(&from.corners[face.corner], face.cornerCount);
            const std::span ends(&from.ends[face.end], face.endCount);
            const auto isKept = [&](uint32_t vertex) { return newIndices[vertex] != None; };
            if (std::none_of(corners.begin(), corners.end(), isKept)) continue;
            if (!std::all_of(corners.begin(), corners.end(), isKept)) {
                ClipFace(corners, ends, face.normal, to);
                continue;
            }
            // A face that is kept entirely needs no new triangulation: contour ends and triangles
            // are relative to its first corner, so only the starts of the ranges change.
            Face copy = face;
            copy.corner = static_cast<uint32_t>(to.corners.size());
            copy.end = static_cast<uint32_t>(to.ends.size());
            copy.triangle = static_cast<uint32_t>(to.faceTriangles.size());
            for (const uint32_t corner : corners) to.corners.push_back(newIndices[corner]);
            to.ends.insert(to.ends.end(), ends.begin(), ends.end());
            const auto triangles = from.faceTriangles.begin() + face.triangle;
            to.faceTriangles.insert(to.faceTriangles.end(), triangles, triangles + face.triangleCount);
            to.faces.push_back(copy);
        }
    }
    // Must wait until the faces of all parts are clipped, since a contour may run through several
    // sub-meshes.
    CloseCut(nextParts[cutPart]);
    parts.swap(nextParts);

    // Removed extremes become None and are searched for again. The others remain valid because new
    // vertices lie on edges between old ones, and so no farther out.
    if (hasExtremes)
        for (uint32_t& vertex : extremeVertices) vertex = vertex != None ? newIndices[vertex] : None;
    // Only now may vertices move, since clipping reads them by old index. Going forwards is safe
    // in place: the target is never behind a vertex still to be moved.
    for (size_t i = 0; i < vertices.size(); ++i) {
        if (newIndices[i] == None) continue;
        vertices[newIndices[i]] = vertices[i];
        points[newIndices[i]] = points[i];
    }
    vertices.resize(keptCount);
    points.resize(keptCount);
    vertices.insert(vertices.end(), newVertices.begin(), newVertices.end());
    points.insert(points.end(), newPoints.begin(), newPoints.end());
    return true;
}

void Polyhedron::Write(Mesh& mesh) const {
    // Matching the capacity means that writing a growing solid each frame rarely reallocates.
    mesh.vertices.reserve(vertices.capacity());
    mesh.vertices = vertices;
    mesh.indices.reserve(mesh.vertices.capacity() * 6);
    mesh.indices.clear();
    mesh.subMeshes.clear();
    for (const Part& part : parts) {
        // Empty parts get a sub-mesh too, so the numbering of the sub-meshes stays the same.
        mesh.BeginSubMesh();
        mesh.indices.insert(mesh.indices.end(), part.triangles.begin(), part.triangles.end());
        for (const Face& face : part.faces)
            for (uint32_t i = 0; i < face.triangleCount; ++i)
                mesh.indices.push_back(part.corners[face.corner + part.faceTriangles[face.triangle + i]]);
        mesh.subMeshes.back().count = static_cast<uint32_t>(mesh.indices.size()) - mesh.subMeshes.back().first;
    }
    mesh.Touch();
}

const std::vector<Vector3>& Polyhedron::ExtremePoints() {
    // Before the first call the array has no valid content, so every direction has to be searched.
    if (!hasExtremes) extremeVertices.fill(None);
    hasExtremes = true;
    extremePoints.clear();
    // The directions are all combinations of -1, 0 and 1, except the zero vector.
    size_t index = 0;
    for (int i = 0; i < 27; ++i) {
        // The digits of i in base 3, minus one, are the direction: 5 gives (1, 0, -1), and 13
        // would give zero.
        if (i == 13) continue;
        const Vector3 direction(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1);
        uint32_t& farthest = extremeVertices[index++];
        if (farthest == None) {  // otherwise it survived the cuts, and is still the farthest
            float greatest = -std::numeric_limits<float>::max();
            for (uint32_t vertex = 0; vertex < vertices.size(); ++vertex) {
                // The directions have different lengths, which doesn't matter, as distances are
                // only compared within one direction.
                const float distance = glm::dot(vertices[vertex].position, direction);
                if (distance > greatest) greatest = distance, farthest = vertex;
            }
        }
        if (farthest == None) continue;
        const Vector3& position = vertices[farthest].position;
        // A corner is often the farthest in several directions: a cube aligned with the axes
        // yields 8 points, not 26.
        if (std::find(extremePoints.begin(), extremePoints.end(), position) == extremePoints.end()) extremePoints.push_back(position);
    }
    return extremePoints;
}

}  // namespace Engine
