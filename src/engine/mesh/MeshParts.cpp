/*
 * Turns described shapes into the triangles of a mesh. MeshRecipe::Build leads: it copies and
 * recolours a base, lets the parts add themselves, turns and stretches the whole, and bakes the
 * occlusion last. MeshPart::Build calls the Make of a shape once, which adds points and faces in
 * the part's own space, and then passes the builder a matrix for each copy. The builder's colour
 * and material apply to what is added next, so code that changes them for some faces puts them
 * back. Lathes, tubes and extrusions share the line helpers at the top.
 */
#include "engine/mesh/MeshParts.h"

#include <map>

#include "engine/base/Text.h"
#include "engine/mesh/Occlusion.h"
#include "engine/mesh/Triangulator.h"
#include "engine/text/Font.h"
#include "engine/text/Outline.h"

namespace Engine {

namespace {

// Rows of faces in a bevel. Extrude spreads them over a quarter circle, 30 degrees each;
// RoundedBox over the 45 degrees that belong to one side, 15 each.
constexpr int BevelSteps = 3;

/// Adds points along a line that bends smoothly through the given ones, the last one left out. Points on a
/// circle give that circle.
template <class V>
void Bend(const std::vector<V>& points, bool closed, float step, std::vector<V>& line) {
    // Neighbouring points must differ, since each way is divided by its length. SmoothLine sees to
    // that by splitting the line at doubled points.
    const size_t count = points.size(), pieces = closed ? count : count - 1;
    if (pieces == 0) return;
    std::vector<V> ways(pieces), tangents(count);
    std::vector<float> lengths(pieces);
    for (size_t i = 0; i < pieces; ++i) {
        const V way = points[(i + 1) % count] - points[i];
        lengths[i] = glm::length(way);
        ways[i] = way / lengths[i];
    }
    for (size_t i = closed ? 0 : 1; i < pieces; ++i) {
        const size_t before = (i + pieces - 1) % pieces;
        // The weights are crossed, so the shorter piece has more say in the tangent; this is what
        // makes points on a circle give its true tangents. If the line turns straight back, the
        // sum vanishes and the way onward stands in.
        const V sum = ways[before] * lengths[i] + ways[i] * lengths[before];
        tangents[i] = glm::length(sum) > 1e-6f ? glm::normalize(sum) : ways[i];
    }
    if (!closed) {  // the ends bend as far as the line does next to them
        // Reflects the tangent about the piece, as the two ends of an arc lie to its chord: for a
        // piece along x, a tangent 30 degrees up at one end gives one 30 degrees down at the
        // other.
        const auto mirror = [](const V& tangent, const V& way) { return way * (2 * glm::dot(tangent, way)) - tangent; };
        tangents[0] = pieces > 1 ? mirror(tangents[1], ways[0]) : ways[0];
        tangents[pieces] = pieces > 1 ? mirror(tangents[pieces - 1], ways[pieces - 1]) : ways[0];
    }
    for (size_t i = 0; i < pieces; ++i) {
        const V a = points[i], b = points[(i + 1) % count], out = tangents[i], in = tangents[(i + 1) % count];
        // The tangent length that fits an arc grows with the turn between both ends: the length of
        // the piece itself when straight, 1.17 times that for a quarter turn. The clamp stops it
        // at 4/3, for turns of 120 degrees and more.
        const float cosine = std::clamp(glm::dot(out, in), -0.5f, 1.0f), length = lengths[i];
        // A bend next to a short piece must not swing far into a long one.
        const float full = length * 2 / (1 + std::sqrt((1 + cosine) / 2));
        // The first and last piece of an open line lack a neighbour on one side and use the other
        // one; a single piece uses itself.
        const size_t before = closed || i > 0 ? (i + pieces - 1) % pieces : std::min<size_t>(1, pieces - 1);
        const size_t after = closed || i + 1 < pieces ? (i + 1) % pieces : before;
        const V start = out * std::min(full, 2.5f * lengths[before]), stop = in * std::min(full, 2.5f * lengths[after]);
        // Enough steps for both the length and the bend, at most a quarter radian each. A piece of
        // length 1 with step 0.25 needs 4, but with a quarter turn in it 1.57 / 0.25 makes 7.
        const auto steps = static_cast<int>(std::ceil(std::max(length / step, std::acos(cosine) / 0.25f)));
        for (int k = 0; k < steps; ++k) {
            const float t = static_cast<float>(k) / static_cast<float>(steps), u = 1 - t;
            // A cubic Hermite curve from a to b. As t stays below 1, b itself isn't added; the
            // next piece begins with it, or SmoothLine adds it at the end of an open line.
            line.push_back(a * (u * u * (1 + 2 * t)) + start * (t * u * u) - stop * (t * t * u) + b * (t * t * (3 - 2 * t)));
        }
    }
}

/// The line through the points, smooth but for corners, where a point stands twice.
template <class V>
std::vector<V> SmoothLine(std::vector<V> points, float step, bool closed = false) {
    std::vector<V> line, run;
    bool hasCorner = false;
    // A closed line with a corner is turned to begin at the corner's second point, so that it ends
    // at the first one and can be treated as open. A, B, B, C becomes B, C, A, B, and the last B
    // is left out as the line already begins there.
    for (size_t i = 0; closed && i < points.size() && !hasCorner; ++i) {
        const size_t next = (i + 1) % points.size();
        hasCorner = points[i] == points[next];
        if (hasCorner) std::rotate(points.begin(), points.begin() + static_cast<std::ptrdiff_t>(next), points.end());
    }
    for (const V& point : points) {
        // A doubled point ends one run and begins the next, so no tangent is shared across the
        // corner.
        if (!run.empty() && run.back() == point) {
            Bend(run, false, step, line);
            run.clear();
        }
        run.push_back(point);
    }
    Bend(run, closed && !hasCorner, step, line);
    if (!closed) line.push_back(points.back());
    return line;
}

// The area by the shoelace formula, positive for a loop that runs anticlockwise: the unit square
// gives 1, or -1 when reversed.
float Signed(const std::vector<Vector2>& loop) {
    float area = 0;
    for (size_t i = 0; i < loop.size(); ++i) {
        const Vector2 &a = loop[i], &b = loop[(i + 1) % loop.size()];
        area += a.x * b.y - a.y * b.x;
    }
    return area / 2;
}

/// The loop moved to its left side, which is inside for one that runs anticlockwise.
std::vector<Vector2> Inset(const std::vector<Vector2>& loop, float distance) {
    std::vector<Vector2> result(loop.size());
    for (size_t i = 0; i < loop.size(); ++i) {
        const Vector2 before = glm::normalize(loop[i] - loop[(i + loop.size() - 1) % loop.size()]);
        const Vector2 after = glm::normalize(loop[(i + 1) % loop.size()] - loop[i]);
        // The sum of the unit normals of both edges. Scaled by 2 / dot(side, side), it moves each
        // edge by just the distance: at a right angle the dot is 2 and the point moves by the
        // distance along both normals, on a straight line it is 4 and the point moves by the
        // distance once. Equal neighbours would have no direction, so the loop must not have any.
        const Vector2 side = Vector2(-before.y, before.x) + Vector2(-after.y, after.x);
        // In a sharp corner the edges meet further away; there is a limit to that.
        result[i] = loop[i] + side * (distance * 2 / std::max(glm::dot(side, side), 0.8f));
    }
    return result;
}

}  // namespace

void MeshPart::Build(Mesh& mesh) const {
    MeshBuilder builder;
    builder.color = Color32(color);
    builder.material = material;
    Make(builder);
    std::vector<Matrix4> places;
    // Applied first, before the mirroring and the turn. So an offset in position becomes the
    // distance from the y axis at which the copies stand: around 3 puts them at 0, 120 and 240
    // degrees, and mirrored doubles them to 6.
    const Matrix4 own = ComposeMatrix(position, Euler(rotation), scale);
    for (int i = 0; i < around; ++i) {
        const Matrix4 turn = ComposeMatrix({}, AngleAxis(360.0f * static_cast<float>(i) / static_cast<float>(around), Up), Vector3(1));
        places.push_back(turn * own);
        if (mirrored) places.push_back(turn * ComposeMatrix({}, {}, {-1, 1, 1}) * own);
    }
    builder.Finish(mesh, places, crease);
}

void Lathe::Make(MeshBuilder& builder) const {
    if (profile.size() < 2) throw FormatError("A lathe needs a profile");
    std::vector<Vector2> line;
    if (smooth) line = SmoothLine(profile, step);
    else {
        // Cuts each straight piece into parts no longer than step: 0.6 at a step of 0.25 gives 3.
        // A point given twice has a distance of 0 and so no steps, which leaves it in the line
        // once.
        for (size_t i = 0; i + 1 < profile.size(); ++i) {
            const auto steps = static_cast<int>(std::ceil(glm::distance(profile[i], profile[i + 1]) / step));
            for (int k = 0; k < steps; ++k)
                line.push_back(Lerp(profile[i], profile[i + 1], static_cast<float>(k) / static_cast<float>(steps)));
        }
        line.push_back(profile.back());
    }
    // Colours change on a ring of their own.
    for (const Band& band : bands)
        for (size_t i = 0; i + 1 < line.size(); ++i) {
            // A band must end exactly on a ring, since a face has one colour. The product is
            // negative only if the piece truly crosses the height, so a ring that already lies
            // there isn't split again.
            const Vector2 a = line[i], b = line[i + 1];
            if ((a.y - band.to) * (b.y - band.to) >= 0) continue;
            // The share of the way from a to b at which the height is reached: from 1 down to 0, a
            // band that ends at 0.25 gives 0.75. If that is within 0.004 of an end, the end is
            // moved there, which avoids a row of sliver faces.
            const float t = (a.y - band.to) / (a.y - b.y);
            if (t * glm::distance(a, b) < 0.004f) line[i].y = band.to;
            else if ((1 - t) * glm::distance(a, b) < 0.004f) line[i + 1].y = band.to;
            else line.insert(line.begin() + static_cast<std::ptrdiff_t>(i) + 1, Vector2(Lerp(a.x, b.x, t), band.to));
        }

    const Color32 plain = builder.color;
    const int plainMaterial = builder.material;
    // The first band that ends below y wins, which is why bands must be listed from top to bottom.
    // Below them all come the stripes, or the part's colour if there are none.
    const auto colorAt = [&](float y, int side) {
        for (const Band& band : bands)
            if (y > band.to) return Color32(band.color);
        if (stripes.empty()) return plain;
        // Whole-number division gives neighbouring sides the same stripe. With 32 sides, 2 colours
        // and a count of 4, sides 0 to 3 give 0, sides 4 to 7 give 1, and side 8 gives 2, which
        // wraps to the first colour.
        return Color32(stripes[static_cast<size_t>(side * static_cast<int>(stripes.size()) * stripeCount / sides) % stripes.size()]);
    };
    const auto radiusAt = [&](const Vector2& point, float angle) {
        float radius = point.x;
        if (ridges.count)
            radius += ridges.depth * std::cos(static_cast<float>(ridges.count) *
                                              (angle + Radians(ridges.lean * point.y + ridges.sway * std::sin(point.y * 2.6f))));
        if (thread.depth > 0 && point.y < thread.from && point.y > thread.to) {
            // The distance to the nearer end of the thread, in turns. The groove reaches its full
            // depth half a turn in: at a pitch of 0.24, a point 0.06 from the end is a quarter
            // turn in and gets half the depth.
            const float end = std::min(thread.from - point.y, point.y - thread.to) / thread.pitch;
            // The cosine term runs from 0 to 1, so a thread only cuts into the body, whereas
            // ridges go both ways. The groove moves once around the axis for each pitch of height.
            radius -= thread.depth * (1 + std::cos(angle + 2 * Pi * point.y / thread.pitch)) / 2 * std::min(end * 2, 1.0f);
        }
        return radius;
    };

    // Compared exactly, so the last point must repeat the first to the digit.
    const bool isRing = profile.front() == profile.back();
    std::vector<uint32_t> upper, lower, first;
    // Closes an open end with a lid around a middle point on the axis, in the lid's own colour and
    // material if given, then restores the part's for the sides that follow.
    const auto close = [&](const std::vector<uint32_t>& ring, float y) {
        if (lidColor) builder.color = Color32(*lidColor);
        if (lidMaterial) builder.material = *lidMaterial;
        builder.AddLid(ring, {0, y, 0});
        builder.color = plain;
        builder.material = plainMaterial;
    };
    for (size_t i = 0; i < line.size(); ++i) {
        lower.clear();
        if (isRing && i + 1 == line.size()) {
            // The last ring takes the points of the first one instead of new ones in the same
            // places, so the surface closes on itself.
            lower = first;
        } else if (line[i].x <= 0.0001f) {
            // On the axis all sides would fall together, so one point stands for the whole ring;
            // the faces next to it become triangles.
            lower.push_back(builder.AddPoint({0, line[i].y, 0}));
        } else {
            for (int side = 0; side < sides; ++side) {
                const float angle = 2 * Pi * static_cast<float>(side) / static_cast<float>(sides) + Radians(twist * line[i].y);
                const float radius = radiusAt(line[i], angle);
                lower.push_back(builder.AddPoint({radius * std::cos(angle), line[i].y, radius * std::sin(angle)}));
            }
        }
        if (i == 0) {
            if (isRing) first = lower;
            else if (lower.size() > 1) close(lower, line[i].y);
        } else if (upper.size() > 1 || lower.size() > 1) {
            // Two points on the axis in a row leave nothing to join, so such a piece is skipped.
            // The middle height picks the colour because both rings of a face may lie exactly on a
            // band's end.
            const float middle = (line[i - 1].y + line[i].y) / 2;
            for (int side = 0; side < sides; ++side) {
                const auto k = static_cast<size_t>(side), next = static_cast<size_t>((side + 1) % sides);
                builder.color = colorAt(middle, side);
                if (upper.size() == 1) builder.AddFace({upper[0], lower[next], lower[k]});
                else if (lower.size() == 1) builder.AddFace({upper[k], upper[next], lower[0]});
                else builder.AddFace({upper[k], upper[next], lower[next], lower[k]});
            }
            builder.color = plain;
        }
        upper.swap(lower);
    }
    if (!isRing && upper.size() > 1) {
        // The lower lid faces the other way than the upper one, so its ring has to run in reverse.
        std::reverse(upper.begin(), upper.end());
        close(upper, line.back().y);
    }
}

void Ball::Make(MeshBuilder& builder) const {
    std::vector<uint32_t> upper{builder.AddPoint({0, radius, 0})}, lower;
    // Half as many steps from pole to pole as there are sides around makes the faces about square
    // at the equator: 32 sides give 16 steps of 11.25 degrees. At least 4 sides are needed for a
    // round ring between the poles.
    const int rings = sides / 2;
    for (int ring = 1; ring <= rings; ++ring) {
        const float down = Pi * static_cast<float>(ring) / static_cast<float>(rings);
        lower.clear();
        for (int side = 0; side < (ring < rings ? sides : 1); ++side) {
            const float angle = 2 * Pi * static_cast<float>(side) / static_cast<float>(sides);
            lower.push_back(builder.AddPoint(
                ring < rings ? Vector3(std::sin(down) * std::cos(angle), std::cos(down), std::sin(down) * std::sin(angle)) * radius
                             : Vector3(0, -radius, 0)));
        }
        if (ring == 1 || ring == rings) {
            // Next to a pole one of the two rings is a single point; this is the other one, which
            // the fan of triangles goes around.
            const std::vector<uint32_t>& round = ring == 1 ? lower : upper;
            for (size_t i = 0; i < round.size(); ++i) {
                const size_t next = (i + 1) % round.size();
                if (ring == 1) builder.AddFace({upper[0], lower[next], lower[i]});
                else builder.AddFace({upper[i], upper[next], lower[0]});
            }
        } else {
            builder.AddBand(upper, lower);
        }
        upper = lower;
    }
}

void RoundedBox::Make(MeshBuilder& builder) const {
    const Vector3 half = size / 2.0f;
    // Keeps at least a tenth of each half side flat, however large the bevel.
    const float round = std::min({bevel, half.x * 0.9f, half.y * 0.9f, half.z * 0.9f});
    // The lines of a grid across each axis: the bevel, the flat in pieces for the sake of its shades, the
    // bevel. Each has a place on the box without its bevels, and a part in the direction from there.
    struct Line {
        float inner, out;
    };
    std::array<std::vector<Line>, 3> lines;
    for (size_t axis = 0; axis < 3; ++axis) {
        const float end = half[static_cast<int>(axis)] - round;
        // The directions of a bevel are spaced by tangents, so that they stand at equal angles
        // after normalizing: 0, 15, 30 and 45 degrees give 0, 0.27, 0.58 and 1. The neighbouring
        // side of the box covers the other 45 degrees.
        for (int k = BevelSteps; k >= 0; --k)
            lines[axis].push_back({-end, -std::tan(Pi / 4 * static_cast<float>(k) / static_cast<float>(BevelSteps))});
        // About one piece for each 0.4 of the flat, from 1 to 8: a side of 1 with a bevel of 0.06
        // has 0.88 flat and gets 2.
        const int pieces = std::clamp(static_cast<int>(end * 2 / 0.4f), 1, 8);
        for (int i = 1; i < pieces; ++i) lines[axis].push_back({end * (2 * static_cast<float>(i) / static_cast<float>(pieces) - 1), 0});
        for (int k = 0; k <= BevelSteps; ++k)
            lines[axis].push_back({end, std::tan(Pi / 4 * static_cast<float>(k) / static_cast<float>(BevelSteps))});
    }
    // Points by their place on the three grids. Sides of the box that meet at an edge ask for the
    // same places there and get the same points, so the shell has no gaps.
    std::map<std::array<size_t, 3>, uint32_t> points;
    const auto corner = [&](const std::array<size_t, 3>& at) {
        const auto [found, isNew] = points.try_emplace(at);
        if (!isNew) return found->second;
        Vector3 inner, out;
        for (size_t axis = 0; axis < 3; ++axis) {
            const Line& line = lines[axis][at[axis]];
            inner[static_cast<int>(axis)] = line.inner;
            out[static_cast<int>(axis)] = line.out;
        }
        // On the flat, out points straight along the side's axis; towards an edge or corner it
        // leans over, which rounds the edges into cylinders and the corners into balls.
        return found->second = builder.AddPoint(inner + Normalized(out) * round);
    };
    for (size_t axis = 0; axis < 3; ++axis)
        for (const bool isFirst : {true, false})
            for (size_t a = 0; a + 1 < lines[(axis + 1) % 3].size(); ++a)
                for (size_t b = 0; b + 1 < lines[(axis + 2) % 3].size(); ++b) {
                    const auto at = [&](size_t u, size_t v) {
                        std::array<size_t, 3> place{};
                        place[axis] = isFirst ? 0 : lines[axis].size() - 1;
                        place[(axis + 1) % 3] = a + u;
                        place[(axis + 2) % 3] = b + v;
                        return corner(place);
                    };
                    // The first and last grid plane of an axis look in opposite ways, so their
                    // faces run in opposite orders.
                    if (isFirst) builder.AddFace({at(0, 0), at(0, 1), at(1, 1), at(1, 0)});
                    else builder.AddFace({at(0, 0), at(1, 0), at(1, 1), at(0, 1)});
                }
}

/// Gives flat outlines a thickness along z, with rounded edges. Outlines run anticlockwise, holes clockwise.
static void Extrude(MeshBuilder& builder, const std::vector<std::vector<Vector2>>& loops, float depth, float bevel,
                    const Color32& sideColor) {
    const Color32 face = builder.color;
    // At most 0.45 of the depth, so that the two bevels together leave a tenth of it for the
    // straight side.
    const float round = std::min(bevel, depth * 0.45f);
    const int steps = round > 0 ? BevelSteps : 0;
    std::vector<uint32_t> front, back, ends;  // the flat parts
    std::vector<Vector2> flat;
    for (const std::vector<Vector2>& loop : loops) {
        std::vector<uint32_t> before, ring;
        // Rings go from the face at -z over both bevels to the face at +z. With 3 steps, fromFlat
        // runs 0, 1, 2, 3, 3, 2, 1, 0: at 0 the loop is inset by the full bevel, at 3 it is the
        // outline itself. Without a bevel there are just two rings, both the outline.
        for (int i = 0; i <= 2 * steps + 1; ++i) {
            const int fromFlat = i <= steps ? i : 2 * steps + 1 - i;
            const float angle = steps ? Pi / 2 * static_cast<float>(fromFlat) / static_cast<float>(steps) : 0;
            const std::vector<Vector2> place = fromFlat < steps ? Inset(loop, round * (1 - std::sin(angle))) : loop;
            const float z = depth / 2 - round * (1 - std::cos(angle));
            ring.clear();
            for (const Vector2& point : place) ring.push_back(builder.AddPoint({point, i <= steps ? -z : z}));
            if (i == 0) {
                // The lists front, flat and back keep the same order of points, so the triangles
                // found once in flat fit both faces.
                front.insert(front.end(), ring.begin(), ring.end());
                flat.insert(flat.end(), place.begin(), place.end());
            } else {
                builder.color = sideColor;
                builder.AddBand(before, ring);
                builder.color = face;
            }
            before = ring;
        }
        back.insert(back.end(), ring.begin(), ring.end());
        // Where this loop ends within flat, which tells the triangulator the outline and its holes
        // apart.
        ends.push_back(static_cast<uint32_t>(flat.size()));
    }
    std::vector<uint32_t> triangles;
    Triangulator().Run(flat, ends, triangles);
    for (size_t i = 0; i < triangles.size(); i += 3) {
        // Two corners swapped, since this face looks along -z and the other one along +z.
        builder.AddFace({front[triangles[i]], front[triangles[i + 2]], front[triangles[i + 1]]});
        builder.AddFace({back[triangles[i]], back[triangles[i + 1]], back[triangles[i + 2]]});
    }
}

void Extrusion::Make(MeshBuilder& builder) const {
    std::vector<std::vector<Vector2>> loops{outline};
    loops.insert(loops.end(), holes.begin(), holes.end());
    for (size_t i = 0; i < loops.size(); ++i) {
        if (loops[i].size() < 3) throw FormatError("An outline needs three points");
        if (smooth) loops[i] = SmoothLine(loops[i], step, true);
        // The first loop is the outline and has to be anticlockwise, the rest are holes and have
        // to be clockwise. Any that runs the other way is reversed, so a recipe may list its
        // points in either direction.
        if ((Signed(loops[i]) > 0) != (i == 0)) std::reverse(loops[i].begin(), loops[i].end());
    }
    Extrude(builder, loops, depth, bevel, Color32(sideColor.value_or(color)));
}

void Lettering::Make(MeshBuilder& builder) const {
    Font& font = Font::Default();
    const std::u32string letters = DecodeUtf8(text);
    // Widths and x are in ems until the last step multiplies by size. Starting at minus half the
    // total puts the middle of the word at 0.
    float width = 0;
    for (const char32_t letter : letters) width += font.Get(letter).advance;
    float x = -width / 2;
    for (const char32_t letter : letters) {
        std::vector<std::vector<Vector2>> loops = font.Line(letter).Loops();
        for (std::vector<Vector2>& loop : loops) {
            std::reverse(loop.begin(), loop.end());  // in the font, outlines run clockwise
            // Curves are finer than a solid needs.
            std::vector<Vector2> coarse;
            for (const Vector2& point : loop)
                if (coarse.empty() || glm::distance(coarse.back(), point) > 0.04f * Font::Resolution) coarse.push_back(point);
            // Small loops that would keep 5 points or fewer stay as fine as they were, as thinning
            // would spoil their shape.
            if (coarse.size() > 5) loop.swap(coarse);
            for (Vector2& point : loop) point = (point / static_cast<float>(Font::Resolution) + Vector2(x, 0)) * size;
        }
        // A letter without outlines, such as a space, only moves x on.
        if (!loops.empty()) Extrude(builder, loops, depth, bevel, Color32(sideColor.value_or(color)));
        x += font.Get(letter).advance;
    }
}

void Tube::Make(MeshBuilder& builder) const {
    std::vector<Vector3> line = path;
    // A coil with turns replaces the path, which is then not read. It has 16 points a turn and one
    // to finish, so 2 turns make 33, and winds from y 0 down to -height.
    if (coil.turns > 0) {
        line.clear();
        const int count = static_cast<int>(coil.turns * 16) + 1;
        for (int i = 0; i < count; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(count - 1), angle = 2 * Pi * coil.turns * t;
            const float wide = coil.endRadius < 0 ? coil.radius : Lerp(coil.radius, coil.endRadius, t);
            line.emplace_back(wide * std::cos(angle), -coil.height * t, wide * std::sin(angle));
        }
    } else if (smooth) {
        if (line.size() < 2) throw FormatError("A tube needs a path");
        line = SmoothLine(line, step, closed);
    }

    // The ring's own x axis is carried along without turning; what a closed path has turned in the end
    // is spread over its length.
    const size_t count = line.size();
    // The way from the point before to the point after. An open line has only one neighbour at its
    // ends and uses the end point itself for the other.
    const auto direction = [&](size_t i) {
        if (closed) return Normalized(line[(i + 1) % count] - line[(i + count - 1) % count]);
        return Normalized(line[std::min(i + 1, count - 1)] - line[i > 0 ? i - 1 : 0]);
    };
    std::vector<Vector3> across(count);
    // The cross product with Up would nearly vanish for a path that starts along y, so Right is
    // used there.
    Vector3 side = Normalized(glm::cross(direction(0), std::abs(direction(0).y) < 0.9f ? Up : Right));
    // Each ring takes over the axis of the one before, laid flat into its own plane. This keeps
    // the rings from twisting against each other along the bends.
    for (size_t i = 0; i < count; ++i) across[i] = side = Normalized(ProjectOnPlane(side, direction(i)));
    // The angle in degrees between the axis after one round and the one at the start. Ring i gets
    // i / count of it: 40 degrees over 80 rings add half a degree at each, and the last ring meets
    // the first without a jolt.
    const float turned = closed ? SignedAngle(Normalized(ProjectOnPlane(side, direction(0))), across[0], direction(0)) : 0;

    std::vector<uint32_t> before, first, ring;
    // Adds a ring and joins it to the one added before, so calls must follow the tube from start
    // to end. The very first ring is kept, to be joined to the last or closed with a lid.
    const auto add = [&](const Vector3& middle, size_t i, float wide) {
        ring.clear();
        const float extra = turned * static_cast<float>(i) / static_cast<float>(count);
        for (int k = 0; k < sides; ++k) {
            const float angle = 360.0f * static_cast<float>(k) / static_cast<float>(sides) + extra;
            ring.push_back(builder.AddPoint(middle + AngleAxis(angle, direction(i)) * across[i] * wide));
        }
        if (before.empty()) first = ring;
        else builder.AddBand(before, ring);
        before = ring;
    };
    const auto radiusAt = [&](size_t i) {
        const float t = static_cast<float>(i) / static_cast<float>(count - 1);
        // The swell term is a parabola: 0 at both ends and the full swell at t 0.5.
        return Lerp(radius, endRadius < 0 ? radius : endRadius, t) + swell * 4 * t * (1 - t);
    };
    const int roundSteps = std::max(sides / 4, 3);
    const auto end = [&](size_t i, float way) {  // half a ball, without its pole
        for (int k = 1; k < roundSteps; ++k) {
            // The rings must grow towards the tube at its start and shrink away from it at its
            // end, so k counts the other way there. With 16 sides there are 4 steps, and the
            // outermost ring stands 0.92 of the radius out and is 0.38 of it wide.
            const float angle = Pi / 2 * static_cast<float>(way < 0 ? k : roundSteps - k) / static_cast<float>(roundSteps);
            add(line[i] + direction(i) * (way * radiusAt(i) * std::cos(angle)), i, radiusAt(i) * std::sin(angle));
        }
    };
    if (!closed) end(0, -1);
    for (size_t i = 0; i < count; ++i) add(line[i], i, radiusAt(i));
    if (closed) return builder.AddBand(before, first);
    end(count - 1, 1);
    // This lid looks the opposite way to the one at the start. The middle point of each lies a
    // full radius beyond the path's end, where the pole of the half ball is.
    std::reverse(before.begin(), before.end());
    builder.AddLid(before, line.back() + direction(count - 1) * radiusAt(count - 1));
    builder.AddLid(first, line.front() - direction(0) * radiusAt(0));
}

float Clay::DistanceTo(const Vector3& point) const {
    float distance = 1e9f;
    // Lumps work in the order of the list: a dent cuts only what came before it, and later lumps
    // may fill it again.
    for (const Lump& lump : lumps)
        for (const float side : {1.0f, -1.0f}) {
            if (side < 0 && !lump.mirrored) continue;
            // Mirrors the point instead of the lump, then divides by the scale, so that an egg can
            // be measured as a ball.
            const Vector3 place = (point * Vector3(side, 1, 1) - lump.from) / lump.scale;
            Vector3 offset = place;
            float radius = lump.radius;
            if (lump.to) {
                const Vector3 way = (*lump.to - lump.from) / lump.scale;
                const float t = Clamp01(glm::dot(place, way) / glm::dot(way, way));
                offset -= way * t;
                if (lump.endRadius >= 0) radius = Lerp(radius, lump.endRadius, t);
            }
            const float length = std::max(glm::length(offset), 1e-6f);
            // Turns the distance in the scaled space back into one in the part's space. It is an
            // estimate for uneven scales, but exact without a scale. For a scale of 2 along x and
            // radius 0.5, the point x 2 gives (1 - 0.5) * 1 / 0.5 = 1, the true distance from the
            // tip at x 1.
            const float own = (length - radius) * length / std::max(glm::length(offset / lump.scale), 1e-6f);
            // Where both are about as near, the surfaces run into each other.
            const float other = lump.dent ? -distance : distance;
            // Flow is greatest where both surfaces are equally near, and 0 once they differ by
            // blend or more. There a join pushes the surface out by a quarter of blend, 0.03 for
            // 0.12; a dent rounds its rim by as much the other way.
            const float flow = std::max(blend - std::abs(own - other), 0.0f);
            const float joined = std::min(own, other) - flow * flow / (4 * std::max(blend, 1e-6f));
            distance = lump.dent ? std::max(distance, -own) + flow * flow / (4 * std::max(blend, 1e-6f)) : joined;
        }
    return distance;
}

void Clay::Make(MeshBuilder& builder) const {
    // A grid of distances; each cell that the surface passes gets one point, and each edge of the grid
    // that it crosses joins the four cells around it by a face.
    Vector3 low(1e9f), high(-1e9f);
    for (const Lump& lump : lumps) {
        // An endRadius left at -1 drops out of the maximum.
        const Vector3 reach = lump.scale * std::max(lump.radius, lump.endRadius);
        for (const Vector3& at : {lump.from, lump.to.value_or(lump.from)})
            for (const float side : {1.0f, lump.mirrored ? -1.0f : 1.0f}) {
                low = glm::min(low, at * Vector3(side, 1, 1) - reach);
                high = glm::max(high, at * Vector3(side, 1, 1) + reach);
            }
    }
    float step = cell;
    Vector3 min;
    glm::ivec3 size;
    std::vector<float> distances;
    const auto index = [&](int x, int y, int z) { return static_cast<size_t>((z * size.y + y) * size.x + x); };
    const auto measure = [&] {
        // A quarter of blend makes room for what a join adds to the surface.
        min = low - step * 1.53f - blend / 4;  // odd, so that no surface lies exactly on the grid
        size = glm::ivec3((high + step * 2.0f + blend / 4 - min) / step) + 1;
        // The index of the first point beyond the last layer is the number of points.
        distances.resize(index(0, 0, size.z));
        for (int z = 0; z < size.z; ++z)
            for (int y = 0; y < size.y; ++y)
                for (int x = 0; x < size.x;) {
                    // Far from the surface the next ones cannot lie on its other side.
                    const float distance = DistanceTo(min + Vector3(x, y, z) * step);
                    // Skipped points get the same distance, which has the right sign but not the
                    // right size. Only 0.6 of it is used for the jump: a distance of 0.35 at a
                    // step of 0.07 fills 3 points instead of 5.
                    const int free = std::max(static_cast<int>(std::abs(distance) / step * 0.6f), 1);
                    for (int end = std::min(x + free, size.x); x < end; ++x) distances[index(x, y, z)] = distance;
                }
    };
    // Where a square of the grid has its corners inside and outside by turns, four faces would meet in one
    // edge: a slightly finer grid does without.
    const auto isClear = [&] {
        // How far apart neighbours along x, y and z lie in the list of distances.
        const std::array<size_t, 3> next{1, static_cast<size_t>(size.x), static_cast<size_t>(size.x) * static_cast<size_t>(size.y)};
        for (size_t i = 0; i + next[1] + next[2] < distances.size(); ++i)
            for (size_t axis = 0; axis < 3; ++axis) {
                const size_t u = next[axis], v = next[(axis + 1) % 3];
                const bool corner = distances[i] < 0;
                if (corner == (distances[i + u + v] < 0) && corner != (distances[i + u] < 0) && corner != (distances[i + v] < 0))
                    return false;
            }
        return true;
    };
    measure();
    // Each try shrinks the cells by 3 percent, so after 12 they still have 0.69 of the size asked
    // for. The last grid is used in any case.
    for (int attempt = 0; attempt < 12 && !isClear(); ++attempt) {
        step *= 0.97f;
        measure();
    }
    // Indexed by the lowest corner of a cell. Cells without a crossing keep 0, but no face asks
    // for them: all four cells around a crossed edge contain that crossing.
    std::vector<uint32_t> pointOf(distances.size());

    // Moves a point along the slope of the distance by the distance itself. The differences
    // needn't be divided by h, since only their direction counts.
    const auto toSurface = [&](Vector3& point) {
        constexpr float h = 0.004f;
        const float distance = DistanceTo(point);
        const Vector3 slope(DistanceTo(point + Vector3(h, 0, 0)) - distance, DistanceTo(point + Vector3(0, h, 0)) - distance,
                            DistanceTo(point + Vector3(0, 0, h)) - distance);
        point -= Normalized(slope) * distance;
    };
    for (int z = 0; z + 1 < size.z; ++z)
        for (int y = 0; y + 1 < size.y; ++y)
            for (int x = 0; x + 1 < size.x; ++x) {
                Vector3 sum(0);
                int crossings = 0;
                for (int axis = 0; axis < 3; ++axis)
                    for (int k = 0; k < 4; ++k) {
                        glm::ivec3 from(x, y, z), to;
                        // The two bits of k pick the four edges of the cell that run along this
                        // axis, 12 over all three.
                        from[(axis + 1) % 3] += k & 1;
                        from[(axis + 2) % 3] += k >> 1;
                        to = from;
                        ++to[axis];
                        const float a = distances[index(from.x, from.y, from.z)], b = distances[index(to.x, to.y, to.z)];
                        if ((a < 0) == (b < 0)) continue;
                        // Where the distance would be 0 on a straight line between both corners:
                        // -0.01 and 0.03 put it at a quarter of the edge.
                        sum += Vector3(from) + Vector3(to - from) * (a / (a - b));
                        ++crossings;
                    }
                if (crossings == 0) continue;
                Vector3 point = min + sum / static_cast<float>(crossings) * step;
                // The mean of the crossings lies only near the surface, so the point is drawn onto
                // it, twice because the first move may miss a little.
                for (int step = 0; step < 2; ++step) toSurface(point);
                pointOf[index(x, y, z)] = builder.AddPoint(point);
            }
    // Starts at 1 because a face also needs the cells one lower in the other two directions;
    // measure leaves a margin of about one and a half cells for that.
    for (int z = 1; z + 1 < size.z; ++z)
        for (int y = 1; y + 1 < size.y; ++y)
            for (int x = 1; x + 1 < size.x; ++x)
                for (int axis = 0; axis < 3; ++axis) {
                    glm::ivec3 at(x, y, z), to = at, u(0), v(0);
                    ++to[axis];
                    u[(axis + 1) % 3] = 1;
                    v[(axis + 2) % 3] = 1;
                    const bool inside = distances[index(x, y, z)] < 0;
                    if (inside == (distances[index(to.x, to.y, to.z)] < 0)) continue;
                    const auto cellAt = [&](const glm::ivec3& p) { return pointOf[index(p.x, p.y, p.z)]; };
                    // The order of the corners depends on which end of the edge is inside, so that
                    // all faces look outwards.
                    if (inside) builder.AddFace({cellAt(at - u - v), cellAt(at - v), cellAt(at), cellAt(at - u)});
                    else builder.AddFace({cellAt(at - u), cellAt(at), cellAt(at - v), cellAt(at - u - v)});
                }
}

void MeshRecipe::Build() {
    Clear();
    if (const MeshRecipe* other = base) {
        vertices = other->vertices;
        indices = other->indices;
        subMeshes = other->subMeshes;
        std::vector<std::pair<Color32, Color32>> colors;
        for (const auto& [text, to] : recolor) {
            const std::optional<Color> from = Color::Parse(text);
            if (!from) throw FormatError("\"" + text + "\" is no colour");
            colors.emplace_back(*from, to);
        }
        for (Vertex& vertex : vertices) {
            // The alpha of a vertex holds its baked shade. It is set aside so that only the colour
            // is compared, and put back after the change. Each vertex is looked up once, by its
            // old colour, so two colours can trade places.
            const uint8_t shade = std::exchange(vertex.color.a, 255);
            const auto found = std::ranges::find(colors, vertex.color, &std::pair<Color32, Color32>::first);
            if (found != colors.end()) vertex.color = found->second;
            vertex.color.a = shade;
        }
        Touch();
        // Returning here also leaves rotation and length unused for a variant that has no parts.
        if (parts.empty()) return;  // with the shades of the other one
    }
    for (const std::shared_ptr<MeshPart>& part : parts)
        if (part) part->Build(*this);
    // Turned before it is stretched, so length applies to the y axis of the turned whole.
    if (rotation != Vector3(0)) {
        const Quaternion turn = Euler(rotation);
        for (Vertex& vertex : vertices) vertex.position = turn * vertex.position, vertex.normal = turn * vertex.normal;
        Touch();
    }
    if (length > 0) {
        // Taken before any vertex moves. The top goes to 0 and the bottom to -length: from 2 to -2
        // with a length of 3, the stretch is 0.75 and the bottom lands at (-2 - 2) * 0.75 = -3.
        // The mesh must have some height for this.
        const float top = Bounds().Max().y, stretch = length / Bounds().Size().y;
        for (Vertex& vertex : vertices) vertex.position.y = (vertex.position.y - top) * stretch;
        Touch();
    }
    // Comes last because the shades depend on where everything finally stands, including what was
    // copied from a base.
    BakeOcclusion(*this);
}

}  // namespace Engine
