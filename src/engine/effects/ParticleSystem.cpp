#include "engine/effects/ParticleSystem.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/render/Camera.h"

namespace Engine {

bool FloatRange::ReadShorthand(const Json& json, FloatRange& range) {
    if (!json.is_number()) return false;  // lists are read like any record
    range = json.get<float>();
    return true;
}

/// Active systems.
static std::vector<ParticleSystem*>& Running() {
    static auto* running = new std::vector<ParticleSystem*>();
    return *running;
}

void ParticleSystem::RunAll() {
    for (ParticleSystem* system : Running()) {  // no callbacks happen here, so the list doesn't change
        const float delta = system->unscaledTime ? Time::UnscaledDelta() : Time::Delta();
        if (delta > 0) Guarded("particles", system, [&] { system->Step(delta); });
    }
}

void ParticleSystem::OnWake() {
    Renderer::OnWake();
    random = RandomSource(Random::CosmeticSeed());
}

void ParticleSystem::OnEnable() {
    Running().push_back(this);
    if (playsByItself || isWanted) Play(false);
}

void ParticleSystem::OnDisable() {
    std::erase(Running(), this);
    Stop(false);
    Clear(false);
}

void ParticleSystem::Play(bool withChildren) {
    if (withChildren) {
        for (ParticleSystem* system : GetComponentsInChildren<ParticleSystem>(true)) system->Play(false);
        return;
    }
    isWanted = !IsRunning();
    if (isPlaying || isWanted) return;
    isPlaying = true;
    time = 0;
    emissionRemainder = 0;
    float most = rate * (loops ? life.most : std::min(life.most, duration)) + 1;
    for (const Burst& burst : bursts) most += static_cast<float>(burst.count);
    particles.reserve(static_cast<size_t>(most));
}

void ParticleSystem::Stop(bool withChildren) {
    if (withChildren) {
        for (ParticleSystem* system : GetComponentsInChildren<ParticleSystem>(true)) system->Stop(false);
        return;
    }
    isPlaying = isWanted = false;
}

void ParticleSystem::Clear(bool withChildren) {
    if (withChildren) {
        for (ParticleSystem* system : GetComponentsInChildren<ParticleSystem>(true)) system->Clear(false);
        return;
    }
    particles.clear();
}

void ParticleSystem::Restart(bool withChildren) {
    Stop(withChildren);
    Clear(withChildren);
    Play(withChildren);
}

bool ParticleSystem::HasLife(bool withChildren) const {
    if (isPlaying || !particles.empty()) return true;
    if (withChildren)
        for (const ParticleSystem* system : GetComponentsInChildren<ParticleSystem>())
            if (system->HasLife(false)) return true;
    return false;
}

void ParticleSystem::Step(float seconds) {
    lastPlace = std::exchange(place, GetTransform().LocalToWorld());
    Advance(seconds);
    if (isPlaying) {
        if (time == 0) lastPlace = place;  // it may have been created elsewhere and moved here
        const float before = time - delay;
        time += seconds;
        const float now = time - delay;
        if (now > 0) Emit(std::max(before, 0.0f), now);
        if (!loops && now >= duration) isPlaying = false;
    }
    if (destroysWhenDone && time > 0 && !isPlaying && particles.empty() && !HasLife()) Destroy(&Owner());
}

void ParticleSystem::Advance(float seconds) {
    size_t kept = 0;  // keeps their order, so that clouds don't flicker
    for (Particle& particle : particles) {
        particle.age += seconds;
        if (particle.age >= particle.life) continue;
        Fly(particle, seconds);
        particles[kept++] = particle;
    }
    particles.erase(particles.begin() + static_cast<std::ptrdiff_t>(kept), particles.end());
}

/// Emits everything due between two playing times.
void ParticleSystem::Emit(float from, float to) {
    const float length = std::max(duration, 0.001f);
    const float step = to - from;
    const auto make = [&](float at) { Spawn(to - at, step > 0 ? (at - from) / step : 1); };
    const float end = loops ? to : std::min(to, length);
    if (rate > 0 && end > from) {
        // Spread over the frame and the object's movement, so that fast objects leave an even trail.
        const float whole = emissionRemainder + (end - from) * rate;
        for (float next = 1; next <= whole; ++next) make(from + (next - emissionRemainder) / rate);
        emissionRemainder = whole - std::floor(whole);
    }
    for (const Burst& burst : bursts) {
        float at = burst.time;
        if (loops && from > at) at += std::ceil((from - at) / length) * length;
        for (; at < to && (at >= from) && (loops || at <= length); at += length) {
            for (int i = 0; i < burst.count; ++i) make(at);
            if (!loops) break;
        }
    }
}

Vector3 ParticleSystem::Direction(Vector3& start) {
    const Vector3 ahead = Normalized(shape.direction);
    const Quaternion turn = FromToRotation(Up, ahead);
    // Golden-angle steps spread particles evenly; purely random directions would cluster.
    ringAngle = std::fmod(ringAngle + 2.39996f + random.Range(-0.4f, 0.4f), 2 * Pi);
    const Vector3 aside(std::cos(ringAngle), 0, std::sin(ringAngle));
    switch (shape.kind) {
        case EmitterShape::Kind::Cone: {
            start = turn * aside * (shape.radius * std::sqrt(random.Range(0.0f, 1.0f)));
            const float off = Radians(shape.angle) * std::sqrt(random.Range(0.0f, 1.0f));
            return turn * (aside * std::sin(off) + Up * std::cos(off));
        }
        case EmitterShape::Kind::Fan: {
            start = turn * aside * (shape.radius * std::sqrt(random.Range(0.0f, 1.0f)));
            const float off = Radians(random.Range(-shape.angle, shape.angle));
            const float deep = Radians(random.Range(-shape.size.x, shape.size.x));
            return turn * Vector3(std::sin(off), std::cos(off) * std::cos(deep), std::cos(off) * std::sin(deep));
        }
        case EmitterShape::Kind::Ring: {
            start = turn * aside * shape.radius;
            const float lift = Radians(shape.angle);
            return turn * (aside * std::cos(lift) + Up * std::sin(lift));
        }
        case EmitterShape::Kind::Sphere: {
            const float height = random.Range(-1.0f, 1.0f);
            const Vector3 out = aside * std::sqrt(std::max(1 - height * height, 0.0f)) + Up * height;
            start = out * (shape.radius * std::cbrt(random.Range(0.0f, 1.0f)));
            return out;
        }
        default:
            for (int axis = 0; axis < 3; ++axis) start[axis] = shape.size[axis] * random.Range(-0.5f, 0.5f);
            return ahead;
    }
}

/// Creates a particle of a given age, at a position along the object's movement in this frame.
void ParticleSystem::Spawn(float age, float along) {
    Particle particle;
    particle.life = std::max(Draw(life), 0.001f);
    particle.age = 0;
    particle.velocity = Direction(particle.position) * Draw(speed);
    particle.size = Draw(size);
    particle.angle = Draw(angle);
    particle.spin = Draw(spin);
    particle.axis = Normalized({random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f) + 0.01f});
    particle.turn = AngleAxis(random.Range(0.0f, 360.0f), particle.axis);
    particle.color = colors.empty() ? White : colors[static_cast<size_t>(random.Range(0, static_cast<int>(colors.size())))];
    if (space == Space::World) {
        const Vector3 start = TransformPoint(lastPlace, particle.position);
        particle.position = start + (TransformPoint(place, particle.position) - start) * along;
        particle.velocity = TransformVector(place, particle.velocity);
        particle.size *= glm::length(Vector3(place[1]));
    }
    particle.age = age;
    if (age >= particle.life) return;
    Fly(particle, age);
    particles.push_back(particle);
}

void ParticleSystem::Fly(Particle& particle, float seconds) const {
    const Vector3 push = wind - Up * gravity;
    const float kept = drag > 0 ? std::exp(-drag * seconds) : 1;
    const Vector3 before = particle.velocity;
    particle.velocity = before * kept + push * seconds;
    particle.position += (before + particle.velocity) * (0.5f * seconds);
    particle.angle += particle.spin * seconds;
}

Color ParticleSystem::ColorOf(const Particle& particle, float progress) const {
    return colorOverLife.keys.empty() ? particle.color : particle.color * colorOverLife.Evaluate(progress);
}

float ParticleSystem::SizeOf(const Particle& particle, float progress) const {
    return sizeOverLife.keys.empty() ? particle.size : particle.size * sizeOverLife.Evaluate(progress);
}

Bounds ParticleSystem::Bounds() const {
    const Matrix4& matrix = GetTransform().LocalToWorld();
    Engine::Bounds bounds{PositionOf(matrix), Vector3(0)};
    for (const Particle& particle : particles)
        bounds.Encapsulate(space == Space::Self ? TransformPoint(matrix, particle.position) : particle.position);
    return bounds;
}

void ParticleSystem::Draw(DrawList& list) {
    if (particles.empty() || !SharedMaterial()) return;
    if (piece) DrawPieces(list);
    else DrawQuads(list);
}

void ParticleSystem::DrawPieces(DrawList& list) {
    DrawList::Item item;
    item.mesh = piece;
    item.subMesh = -1;
    item.material = SharedMaterial();
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = castsShadows;
    item.receivesShadow = receivesShadows;
    for (const Particle& particle : particles) {
        const float progress = particle.age / particle.life;
        const Quaternion turn = AngleAxis(particle.angle, particle.axis) * particle.turn;
        item.matrix = ComposeMatrix(particle.position, turn, proportions * SizeOf(particle, progress));
        if (space == Space::Self) item.matrix = GetTransform().LocalToWorld() * item.matrix;
        item.tint = ColorOf(particle, progress);
        list.Add(item);
    }
}

ParticleSystem::Quad ParticleSystem::QuadOf(const Particle& particle, const Quaternion& view) const {
    const float progress = particle.age / particle.life;
    const Vector3 right = view * Right, up = view * Up, ahead = view * Forward;
    Quad quad{particle.position, right, up, Vector2(proportions) * (SizeOf(particle, progress) * 0.5f), ColorOf(particle, progress)};
    if (stretch > 0) {
        const Vector3 way = particle.velocity - ahead * glm::dot(particle.velocity, ahead);
        const float speedSeen = glm::length(way);
        if (speedSeen > 1e-4f) {
            quad.up = way / speedSeen;
            quad.right = glm::cross(quad.up, ahead);
        }
        quad.half.y += speedSeen * stretch * 0.5f;
        quad.middle -= quad.up * (quad.half.y - quad.half.x);  // the front end leads
    } else {
        const float angleNow = Radians(particle.angle);
        quad.right = right * std::cos(angleNow) + up * std::sin(angleNow);
        quad.up = up * std::cos(angleNow) - right * std::sin(angleNow);
    }
    if (flutter > 0) {
        // Rotation about the long side appears as a change of width and brightness.
        const float phase = 2 * Pi * (flutter * particle.age + particle.axis.x);
        const float seen = std::cos(phase), light = 0.9f + 0.1f * seen;
        quad.half.x *= std::max(std::fabs(seen), 0.08f);
        quad.color = {quad.color.r * light, quad.color.g * light, quad.color.b * light, quad.color.a};
        quad.middle += right * (std::sin(phase * 0.5f) * particle.size * 0.6f);
    }
    return quad;
}

/// One mesh of quads for the whole system, facing this camera.
void ParticleSystem::DrawQuads(DrawList& list) {
    if (!quads) quads = std::make_shared<Mesh>();
    Matrix4 toSpace(1);
    Quaternion view = list.Camera().GetTransform().Rotation();
    if (space == Space::Self) {
        toSpace = GetTransform().LocalToWorld();
        view = glm::inverse(GetTransform().Rotation()) * view;
    }
    if (liesFlat) view = FromToRotation(-Forward, Normalized(shape.direction));
    const Vector3 ahead = view * Forward;

    std::vector<Vertex>& vertices = quads->vertices;
    vertices.resize(particles.size() * 4);
    size_t next = 0;
    for (const Particle& particle : particles) {
        const Quad quad = QuadOf(particle, view);
        const Color32 color(quad.color);
        for (const Vector2& corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
            const Vector2 at = (corner * 2.0f - 1.0f) * quad.half;
            vertices[next++] = {quad.middle + quad.right * at.x + quad.up * at.y, -ahead, corner, color};
        }
    }
    std::vector<uint32_t>& indices = quads->indices;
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
    item.castsShadow = false;
    item.receivesShadow = receivesShadows;
    list.Add(item);
}

}  // namespace Engine
