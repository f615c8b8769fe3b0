/*
 * Simulates particles on the CPU and hands them to the renderer as one quad mesh or as separate
 * mesh items. Enabled systems are in a shared list, which RunAll steps with scaled or unscaled
 * time. A step first ages and moves the existing particles, then emits those due in the elapsed
 * interval, each already advanced by the time since its own moment of birth. Drawing only reads
 * the particles and derives size, colour and orientation from their age. Positions are in world or
 * object space depending on `space`, which spawning, bounds and drawing all have to respect.
 */
#include "engine/effects/ParticleSystem.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/render/Camera.h"

namespace Engine {

// A plain 0.5 becomes the constant range from 0.5 to 0.5. False means that the value wasn't
// handled here.
bool FloatRange::ReadShorthand(const Json& json, FloatRange& range) {
    if (!json.is_number()) return false;  // [min, max] is the usual form of a record
    range = json.get<float>();
    return true;
}

/// Active systems.
static std::vector<ParticleSystem*>& Running() {
    // Never deleted, so that the list still exists if a system is disabled while static objects
    // are being destroyed at exit.
    static auto* running = new std::vector<ParticleSystem*>();
    return *running;
}

void ParticleSystem::RunAll() {
    for (ParticleSystem* system : Running()) {  // no callbacks happen here, so the list doesn't change
        const float delta = system->unscaledTime ? Time::UnscaledDelta() : Time::Delta();
        // While time stands still, nothing is stepped, so the particles stay as they are and the
        // last two matrices are kept.
        if (delta > 0) Guarded("particles", system, [&] { system->Step(delta); });
    }
}

void ParticleSystem::OnWake() {
    Renderer::OnWake();
    // Replaces the fixed seed of the member's initialiser, with which all systems would start
    // alike.
    random = RandomSource(Random::CosmeticSeed());
}

void ParticleSystem::OnEnable() {
    Running().push_back(this);
    if (playOnEnable || isPlayPending) Play(false);
}

void ParticleSystem::OnDisable() {
    // Being disabled also discards living particles and a pending Play, so a system starts empty
    // when it is enabled again.
    std::erase(Running(), this);
    Stop(false);
    Clear(false);
}

void ParticleSystem::Play(bool withChildren) {
    if (withChildren) {
        // The list already covers the whole subtree, so each system gets the call for itself
        // alone; passing true would repeat it for deeper ones.
        for (ParticleSystem* system : GetComponentsInChildren<ParticleSystem>(true)) system->Play(false);
        return;
    }
    // On an inactive object the call is only remembered, and OnEnable carries it out. A system
    // that is already playing continues undisturbed; Restart is the way to begin anew.
    isPlayPending = !IsRunning();
    if (isPlaying || isPlayPending) return;
    isPlaying = true;
    time = 0;
    emissionRemainder = 0;
    // An estimate of how many particles live at once. At rate 10, with lives up to 3 seconds and a
    // duration of 1, it is 10 * 1 + 1 = 11 for a single run and 31 for a loop. The vector can
    // still grow beyond it.
    float maxCount = rate * (loops ? life.max : std::min(life.max, duration)) + 1;
    for (const Burst& burst : bursts) maxCount += static_cast<float>(burst.count);
    particles.reserve(static_cast<size_t>(maxCount));
}

void ParticleSystem::Stop(bool withChildren) {
    if (withChildren) {
        for (ParticleSystem* system : GetComponentsInChildren<ParticleSystem>(true)) system->Stop(false);
        return;
    }
    isPlaying = isPlayPending = false;
}

void ParticleSystem::Clear(bool withChildren) {
    if (withChildren) {
        for (ParticleSystem* system : GetComponentsInChildren<ParticleSystem>(true)) system->Clear(false);
        return;
    }
    particles.clear();
}

void ParticleSystem::Restart(bool withChildren) {
    // Stop must come first, because Play does nothing while `isPlaying` is set.
    Stop(withChildren);
    Clear(withChildren);
    Play(withChildren);
}

bool ParticleSystem::IsFinished(bool withChildren) const {
    if (isPlaying || !particles.empty()) return false;
    if (withChildren)
        for (const ParticleSystem* system : GetComponentsInChildren<ParticleSystem>())
            if (!system->IsFinished(false)) return false;
    return true;
}

void ParticleSystem::Step(float seconds) {
    previousMatrix = std::exchange(matrix, GetTransform().LocalToWorld());
    // Must precede Emit: new particles have already been moved by their age in Spawn and would
    // otherwise move twice.
    Advance(seconds);
    if (isPlaying) {
        if (time == 0) previousMatrix = matrix;  // the object may have been moved here after its creation
        // Negative during the delay. With a delay of 0.5, a step from 0.4 to 0.6 gives -0.1 and
        // 0.1, so emission covers 0 to 0.1.
        const double before = time - delay;
        time += seconds;
        const double now = time - delay;
        if (now > 0) Emit(std::max(before, 0.0), now);
        if (!loops && now >= duration) isPlaying = false;
    }
    // The check of `time` protects an object whose system hasn't started yet, since that one has
    // no particles either.
    if (destroysWhenDone && time > 0 && IsFinished()) Destroy(&Owner());
}

void ParticleSystem::Advance(float seconds) {
    // Survivors move forward over the expired ones: if B of A, B, C is dead, C goes to index 1 and
    // the rest is cut off from index 2. What remains has an age below its life.
    size_t kept = 0;  // the order is kept, since a cloud would flicker otherwise
    for (Particle& particle : particles) {
        particle.age += seconds;
        if (particle.age >= particle.life) continue;
        Move(particle, seconds);
        particles[kept++] = particle;
    }
    particles.erase(particles.begin() + static_cast<std::ptrdiff_t>(kept), particles.end());
}

/// Emits all particles that are due between two times since the start of emission.
void ParticleSystem::Emit(double from, double to) {
    // The lower limit keeps the division and the burst loop below valid for a duration of 0.
    const double length = std::max(duration, 0.001f);
    const double step = to - from;
    const auto spawnAt = [&](double at) { Spawn(static_cast<float>(to - at), static_cast<float>(step > 0 ? (at - from) / step : 1)); };
    const double end = loops ? to : std::min(to, length);
    if (rate > 0 && end > from) {
        // Spread over the frame and the object's movement, so that fast objects leave an even trail.
        const float due = emissionRemainder + static_cast<float>(end - from) * rate;
        // Example: a remainder of 0.4, a rate of 100 and 0.02 seconds make 2.4 due. Two particles
        // appear, 0.006 and 0.016 seconds into the interval, and 0.4 is carried over.
        for (float next = 1; next <= due; ++next) spawnAt(from + (next - emissionRemainder) / rate);
        emissionRemainder = due - std::floor(due);
    }
    for (const Burst& burst : bursts) {
        double at = burst.time;
        // Jumps to the first repetition that isn't in the past: with a burst at 0.2, a length of 1
        // and `from` at 2.1, it is 2.2.
        if (loops && from > at) at += std::ceil((from - at) / length) * length;
        // The interval includes `from` but not `to`. The next step begins at this `to`, so a burst
        // on the boundary fires once.
        for (; at < to && (at >= from) && (loops || at <= length); at += length) {
            for (int i = 0; i < burst.count; ++i) spawnAt(at);
            if (!loops) break;
        }
    }
}

/// Returns the direction of a new particle, and its position in `start`, both in object space.
Vector3 ParticleSystem::RandomDirection(Vector3& start) {
    // The shapes are defined around the y axis and then rotated.
    const Vector3 main = Normalized(shape.direction);
    const Quaternion rotation = FromToRotation(Up, main);
    // Golden-angle steps spread particles evenly; purely random directions would cluster.
    ringAngle = std::fmod(ringAngle + 2.39996f + random.Range(-0.4f, 0.4f), 2 * Pi);
    // A unit vector in the plane across the y axis.
    const Vector3 outwards(std::cos(ringAngle), 0, std::sin(ringAngle));
    switch (shape.kind) {
        case EmitterShape::Kind::Cone: {
            // The root evens out the density, since a disc's area grows with the square of its
            // radius: a quarter of the values, those below 0.25, fall within half the radius.
            start = rotation * outwards * (shape.radius * std::sqrt(random.Range(0.0f, 1.0f)));
            const float deviation = Radians(shape.angle) * std::sqrt(random.Range(0.0f, 1.0f));
            return rotation * (outwards * std::sin(deviation) + Up * std::cos(deviation));
        }
        case EmitterShape::Kind::Fan: {
            start = rotation * outwards * (shape.radius * std::sqrt(random.Range(0.0f, 1.0f)));
            const float inPlane = Radians(random.Range(-shape.angle, shape.angle));
            const float offPlane = Radians(random.Range(-shape.size.x, shape.size.x));
            // A direction in the xy plane, tilted about the x axis by `offPlane`. Its length is 1
            // for all angles.
            return rotation * Vector3(std::sin(inPlane), std::cos(inPlane) * std::cos(offPlane), std::cos(inPlane) * std::sin(offPlane));
        }
        case EmitterShape::Kind::Ring: {
            start = rotation * outwards * shape.radius;
            const float tilt = Radians(shape.angle);
            // The angle is measured from the circle's plane, unlike in a cone: 0 flies straight
            // outwards, 90 along the direction.
            return rotation * (outwards * std::cos(tilt) + Up * std::sin(tilt));
        }
        case EmitterShape::Kind::Sphere: {
            // Equal ranges of height cover equal areas of a sphere, so directions are even. At
            // height 0.6 the horizontal part is 0.8. For the position, the cube root does the same
            // for volume.
            const float height = random.Range(-1.0f, 1.0f);
            const Vector3 direction = outwards * std::sqrt(std::max(1 - height * height, 0.0f)) + Up * height;
            start = direction * (shape.radius * std::cbrt(random.Range(0.0f, 1.0f)));
            return direction;
        }
        default:
            // The box lies along the object's own axes; only the flight follows the direction.
            for (int axis = 0; axis < 3; ++axis) start[axis] = shape.size[axis] * random.Range(-0.5f, 0.5f);
            return main;
    }
}

/// Creates a particle that was emitted `age` seconds ago, at fraction `t` of the object's movement in this frame.
void ParticleSystem::Spawn(float age, float t) {
    Particle particle;
    // Never 0, since drawing divides the age by it.
    particle.life = std::max(RandomIn(life), 0.001f);
    particle.age = age;
    // RandomDirection also fills in the position, which is needed below.
    particle.velocity = RandomDirection(particle.position) * RandomIn(speed);
    particle.size = RandomIn(size);
    particle.angle = RandomIn(angle);
    particle.spin = RandomIn(spin);
    // The small offset gives a usable axis even if all three values are 0. QuadOf also takes its x
    // as a random phase for fluttering.
    particle.axis = Normalized({random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f) + 0.01f});
    particle.rotation = AngleAxis(random.Range(0.0f, 360.0f), particle.axis);
    particle.color = colors.empty() ? White : colors[static_cast<size_t>(random.Range(0, static_cast<int>(colors.size())))];
    if (space == Space::World) {
        const Vector3 start = TransformPoint(previousMatrix, particle.position);
        // Places the birth on the line between the object's last and current position: if it moved
        // from x = 0 to 2, t = 0.25 gives 0.5.
        particle.position = start + (TransformPoint(matrix, particle.position) - start) * t;
        particle.velocity = TransformVector(matrix, particle.velocity);
        // The length of the matrix's y column is the object's scale along y. In object space, the
        // matrix is applied when drawing instead.
        particle.size *= glm::length(Vector3(matrix[1]));
    }
    // In a long step, a particle can be born and expire at once.
    if (age >= particle.life) return;
    Move(particle, age);
    particles.push_back(particle);
}

void ParticleSystem::Move(Particle& particle, float seconds) const {
    // Along the axes of the particles' space, so with Space::Self gravity turns with the object.
    const Vector3 acceleration = wind - Up * gravity;
    // The exponential gives the same decay however the time is divided into steps.
    const float damping = drag > 0 ? std::exp(-drag * seconds) : 1;
    const Vector3 before = particle.velocity;
    particle.velocity = before * damping + acceleration * seconds;
    // The mean of old and new velocity is exact for constant acceleration without drag: from rest,
    // with gravity 10 and 0.1 seconds, the speed is 1 and the fall 0.05.
    particle.position += (before + particle.velocity) * (0.5f * seconds);
    particle.angle += particle.spin * seconds;
}

// `progress` is the age divided by the life, from 0 to just below 1.
Color ParticleSystem::ColorOf(const Particle& particle, float progress) const {
    return colorOverLife.keys.empty() ? particle.color : particle.color * colorOverLife.Evaluate(progress);
}

float ParticleSystem::SizeOf(const Particle& particle, float progress) const {
    return sizeOverLife.keys.empty() ? particle.size : particle.size * sizeOverLife.Evaluate(progress);
}

Bounds ParticleSystem::Bounds() const {
    const Matrix4& toWorld = GetTransform().LocalToWorld();
    // Starts at the object's position, so that a system without particles has bounds as well.
    Engine::Bounds bounds{PositionOf(toWorld), Vector3(0)};
    for (const Particle& particle : particles)
        bounds.Encapsulate(space == Space::Self ? TransformPoint(toWorld, particle.position) : particle.position);
    return bounds;
}

void ParticleSystem::Draw(DrawList& list) {
    if (particles.empty() || !SharedMaterial()) return;
    if (mesh) DrawMeshes(list);
    else DrawQuads(list);
}

void ParticleSystem::DrawMeshes(DrawList& list) {
    DrawList::Item item;
    item.mesh = mesh;
    item.subMesh = -1;
    item.material = SharedMaterial();
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = castsShadows;
    item.receivesShadow = receivesShadows;
    for (const Particle& particle : particles) {
        const float progress = particle.age / particle.life;
        // The random initial rotation is applied first, then the spin about the particle's axis.
        const Quaternion rotation = AngleAxis(particle.angle, particle.axis) * particle.rotation;
        item.matrix = ComposeMatrix(particle.position, rotation, proportions * SizeOf(particle, progress));
        if (space == Space::Self) item.matrix = GetTransform().LocalToWorld() * item.matrix;
        item.tint = ColorOf(particle, progress);
        list.Add(item);
    }
}

ParticleSystem::Quad ParticleSystem::QuadOf(const Particle& particle, const Quaternion& view) const {
    const float progress = particle.age / particle.life;
    const Vector3 right = view * Right, up = view * Up, forward = view * Forward;
    Quad quad{particle.position, right, up, Vector2(proportions) * (SizeOf(particle, progress) * 0.5f), ColorOf(particle, progress)};
    if (stretch > 0) {
        const Vector3 velocity = particle.velocity - forward * glm::dot(particle.velocity, forward);  // as seen on the screen
        const float visibleSpeed = glm::length(velocity);
        // A particle flying almost straight along the view has no usable direction on the screen
        // and keeps the camera's axes.
        if (visibleSpeed > 1e-4f) {
            quad.up = velocity / visibleSpeed;
            quad.right = glm::cross(quad.up, forward);
        }
        quad.halfSize.y += visibleSpeed * stretch * 0.5f;
        // Example: half sizes of 0.1, a speed of 5 and a stretch of 0.1 give a half height of
        // 0.35. The centre moves back by 0.25, so the front edge stays 0.1 ahead of the particle.
        quad.center -= quad.up * (quad.halfSize.y - quad.halfSize.x);  // the particle is at the front end
    } else {
        const float radians = Radians(particle.angle);
        quad.right = right * std::cos(radians) + up * std::sin(radians);
        quad.up = up * std::cos(radians) - right * std::sin(radians);
    }
    if (flutter > 0) {
        // Rotation about the quad's vertical axis looks like a change of width and brightness.
        const float phase = 2 * Pi * (flutter * particle.age + particle.axis.x);
        const float facing = std::cos(phase), light = 0.9f + 0.1f * facing;
        // The limit keeps a thin strip visible when the quad is seen edge-on.
        quad.halfSize.x *= std::max(std::fabs(facing), 0.08f);
        quad.color = {quad.color.r * light, quad.color.g * light, quad.color.b * light, quad.color.a};
        // Sways sideways at half the turning frequency, by up to 0.6 of the size. This shifts only
        // the drawn quad, not the particle.
        quad.center += right * (std::sin(phase * 0.5f) * particle.size * 0.6f);
    }
    return quad;
}

/// One mesh of quads for the whole system, facing this camera.
void ParticleSystem::DrawQuads(DrawList& list) {
    if (!quads) quads = std::make_shared<Mesh>();
    Matrix4 toSpace(1);
    Quaternion view = list.Camera().GetTransform().Rotation();
    if (space == Space::Self) {
        const Transform& transform = GetTransform();
        toSpace = transform.LocalToWorld();
        // Converting its axes also works if the object is mirrored.
        view = LookRotation(transform.InverseTransformVector(view * Forward), transform.InverseTransformVector(view * Up));
    }
    // Turns the quad's normal, which is -forward, into the shape's direction.
    if (liesFlat) view = FromToRotation(-Forward, Normalized(shape.direction));
    const Vector3 forward = view * Forward;

    std::vector<Vertex>& vertices = quads->vertices;
    vertices.resize(particles.size() * 4);
    size_t next = 0;
    for (const Particle& particle : particles) {
        const Quad quad = QuadOf(particle, view);
        const Color32 color(quad.color);
        for (const Vector2& corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
            // Maps corners from 0..1 to -1..1: (0, 1) becomes the left end and the top.
            const Vector2 offset = (corner * 2.0f - 1.0f) * quad.halfSize;
            vertices[next++] = {quad.center + quad.right * offset.x + quad.up * offset.y, -forward, corner, color};
        }
    }
    std::vector<uint32_t>& indices = quads->indices;
    // Indices depend only on a quad's number, so existing ones stay and only missing ones are
    // added. After two quads there are 12, and the third begins at vertex 12 / 6 * 4 = 8.
    while (indices.size() < particles.size() * 6) {
        const auto first = static_cast<uint32_t>(indices.size() / 6 * 4);
        for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) indices.push_back(first + corner);
    }
    indices.resize(particles.size() * 6);
    quads->Touch();

    DrawList::Item item;
    item.mesh = quads.get();
    item.subMesh = -1;
    item.material = SharedMaterial();
    item.matrix = toSpace;
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    // `castsShadows` applies to mesh particles only; these quads are oriented for one camera.
    item.castsShadow = false;
    item.receivesShadow = receivesShadows;
    list.Add(item);
}

}  // namespace Engine
