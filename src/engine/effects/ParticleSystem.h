#pragma once
#include "engine/base/Curve.h"
#include "engine/base/Random.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// The range of a random value; in JSON [3, 5.5], or a single number for a constant.
struct FloatRange {
    float min = 0;
    float max = 0;

    FloatRange() = default;
    FloatRange(float value) : min(value), max(value) {}
    FloatRange(float min, float max) : min(min), max(max) {}
    static bool ReadShorthand(const nlohmann::ordered_json& json, FloatRange& range);

    REFLECT_RECORD(FloatRange, min, max)
};

/// Where particles start and in which direction they fly, relative to the object.
struct EmitterShape {
    enum class Kind {
        Cone,    // from a disc, up to `angle` degrees off the direction
        Fan,     // the same, but spread in one plane only
        Ring,    // outwards from a circle around the direction, tilted towards it by `angle` degrees
        Sphere,  // outwards from anywhere in a sphere
        Box,     // from anywhere in a box, in the direction
    };
    Kind kind = Kind::Cone;
    Vector3 direction{0, 1, 0};
    float angle = 25;
    float radius = 0;
    Vector3 size{0, 0, 0};  // of the box; for Fan, x is how far particles may leave the plane, in degrees

    REFLECT_RECORD(EmitterShape, kind, direction, angle, radius, size)
};
REFLECT_ENUM(EmitterShape::Kind, Cone, Fan, Ring, Sphere, Box)

/// Chips, sparks, smoke, confetti: many small particles with simple physics.
///
/// Particles are quads that face the camera, or copies of a mesh. They don't use the game's shared random
/// numbers, and a steady stream of them doesn't allocate.
///
///     { "class": "Engine.ParticleSystem", "materials": ["Materials/Smoke"],
///       "rate": 6, "life": [0.8, 1.2], "speed": 0.5, "size": 0.3, "sizeOverLife": [[0, 0.5], [1, 1.6]],
///       "colorOverLife": [[0, "#FFFFFF40"], [1, "#FFFFFF00"]] }
class ParticleSystem : public Renderer {
public:
    struct Burst {
        float time = 0;
        int count = 10;
        REFLECT_RECORD(Burst, time, count)
    };
    enum class Space {
        World,  // left behind when the object moves
        Self,   // move and scale with the object, as necessary on canvases
    };

    // Emission.
    bool playOnEnable = true;
    bool loops = false;
    float duration = 1;  // of emission, or of one loop
    float delay = 0;
    float rate = 0;  // particles per second
    std::vector<Burst> bursts;
    bool destroysWhenDone = false;  // destroys its object once this and all systems below it have finished
    bool unscaledTime = false;

    // Initial state. Lengths are in the object's units.
    EmitterShape shape;
    Space space = Space::World;
    FloatRange life{1};
    FloatRange speed{1};
    FloatRange size{0.2f};
    Vector3 proportions{1, 1, 1};  // width, height and depth at size 1
    std::vector<Color> colors;     // each particle has a random one of them; white if empty
    FloatRange angle{0};           // of quads, in degrees; meshes start with a random rotation
    FloatRange spin{0};            // degrees per second

    // Behaviour over time.
    float gravity = 0;
    float drag = 0;          // speed is multiplied by e^-drag every second
    Vector3 wind{0, 0, 0};   // acceleration, along the axes of `space`
    Curve sizeOverLife;      // multiplied with the size, unless empty
    Gradient colorOverLife;  // multiplied with the colour, unless empty
    float stretch = 0;       // if set, quads point along their motion and are longer by the path of this many seconds
    float flutter = 0;       // turns per second of quads that sway like falling paper
    bool liesFlat = false;   // quads are perpendicular to the shape's direction instead of facing the camera
    Ref<Mesh> mesh;          // drawn instead of quads

    // By default, these include all systems of the object's children.

    /// Starts emitting. If the object is inactive, it starts once it is activated.
    void Play(bool withChildren = true);
    /// Stops emitting. Existing particles live on to their end.
    void Stop(bool withChildren = true);
    void Clear(bool withChildren = true);
    void Restart(bool withChildren = true);
    /// True while emitting, delay included.
    bool IsPlaying() const { return isPlaying; }
    /// True if it is neither playing nor has any particles left.
    bool IsFinished(bool withChildren = true) const;
    size_t Count() const { return particles.size(); }

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

    /// Called by the frame loop.
    static void RunAll();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Particle {
        Vector3 position, velocity;
        float age, life, size;
        Quaternion rotation;  // of meshes at the start
        Vector3 axis;         // about which meshes spin
        float angle, spin;    // in degrees, and degrees per second
        Color color;
    };

    /// A particle as seen by the current camera.
    struct Quad {
        Vector3 center, right, up;
        Vector2 halfSize;
        Color color;
    };

    void Step(float seconds);
    void Advance(float seconds);
    void Emit(double from, double to);
    void Spawn(float age, float t);
    void Move(Particle& particle, float seconds) const;
    Vector3 RandomDirection(Vector3& start);
    float RandomIn(const FloatRange& range) { return random.Range(range.min, range.max); }
    void DrawQuads(DrawList& list);
    Quad QuadOf(const Particle& particle, const Quaternion& view) const;
    void DrawMeshes(DrawList& list);
    Color ColorOf(const Particle& particle, float progress) const;
    float SizeOf(const Particle& particle, float progress) const;

    bool isPlaying = false;
    bool isPlayPending = false;   // Play was called while inactive
    double time = 0;              // since the start, including the delay; a float would stop after six days
    float emissionRemainder = 0;  // fraction of a particle carried over to the next frame
    float ringAngle = 0;          // of the last particle, around the shape's direction
    Matrix4 previousMatrix, matrix;
    std::vector<Particle> particles;
    std::shared_ptr<Mesh> quads;
    RandomSource random{0};

    REFLECT(ParticleSystem, Renderer, playOnEnable, loops, duration, delay, rate, bursts, destroysWhenDone, unscaledTime, shape, space,
            life, speed, size, proportions, colors, angle, spin, gravity, drag, wind, sizeOverLife, colorOverLife, stretch, flutter,
            liesFlat, mesh)
};
REFLECT_ENUM(ParticleSystem::Space, World, Self)

}  // namespace Engine
