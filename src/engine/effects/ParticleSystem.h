#pragma once
#include "engine/base/Curve.h"
#include "engine/base/Random.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A random range, drawn for each particle: [3, 5.5] in JSON, or a single constant.
struct FloatRange {
    float least = 0;
    float most = 0;

    FloatRange() = default;
    FloatRange(float value) : least(value), most(value) {}
    FloatRange(float least, float most) : least(least), most(most) {}
    static bool ReadShorthand(const nlohmann::ordered_json& json, FloatRange& range);

    REFLECT_RECORD(FloatRange, least, most)
};

/// Where particles start and in which direction, relative to the object.
struct EmitterShape {
    enum class Kind {
        Cone,    // from a disc, up to `angle` degrees off the direction
        Fan,     // like Cone, but flat: only sideways
        Ring,    // from a circle around the direction, outwards; `angle` tilts them towards it
        Sphere,  // from a sphere, outwards
        Box,     // from anywhere in a box, all along the direction
    };
    Kind kind = Kind::Cone;
    Vector3 direction{0, 1, 0};
    float angle = 25;
    float radius = 0;
    Vector3 size{0, 0, 0};  // of the box; for Fan, x is its thickness (half angle in degrees)

    REFLECT_RECORD(EmitterShape, kind, direction, angle, radius, size)
};
REFLECT_ENUM(EmitterShape::Kind, Cone, Fan, Ring, Sphere, Box)

/// Chips, sparks, smoke, confetti: many small particles with simple physics.
///
/// Particles are camera-facing quads, or solid pieces if there is a mesh. They don't affect the game's random
/// sequence, and a steady frame doesn't allocate.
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
        Self,   // move and scale with the object; for canvases
    };

    // Emission.
    bool playsByItself = true;  // whenever its object is activated
    bool loops = false;
    float duration = 1;  // of one loop; without looping, when emission ends
    float delay = 0;
    float rate = 0;  // per second
    std::vector<Burst> bursts;
    bool destroysWhenDone = false;  // its object, once this and all systems below it have finished
    bool unscaledTime = false;

    // Initial state. Lengths are in the object's units.
    EmitterShape shape;
    Space space = Space::World;
    FloatRange life{1};
    FloatRange speed{1};
    FloatRange size{0.2f};
    Vector3 proportions{1, 1, 1};  // width, height and depth at size 1
    std::vector<Color> colors;     // one is picked for each particle; white if empty
    FloatRange angle{0};           // of quads, in degrees; pieces start in a random orientation
    FloatRange spin{0};            // degrees per second

    // Behaviour over time.
    float gravity = 0;
    float drag = 0;          // roughly the share of speed lost per second
    Vector3 wind{0, 0, 0};   // acceleration, along the axes of `space`
    Curve sizeOverLife;      // factor on the size; no effect if empty
    Gradient colorOverLife;  // factor on the colour
    float stretch = 0;       // quads align with their motion and stretch by this many seconds of it
    float flutter = 0;       // turns per second, for falling paper; it also sways
    bool liesFlat = false;   // quads lie across the direction instead of facing the camera
    Ref<Mesh> piece;         // a solid mesh instead of quads

    /// By default these also apply to the systems below its object.
    void Play(bool withChildren = true);
    /// Stops emitting; existing particles live on to their end.
    void Stop(bool withChildren = true);
    void Clear(bool withChildren = true);
    void Restart(bool withChildren = true);
    /// Still emitting, or about to.
    bool IsPlaying() const { return isPlaying; }
    /// Playing, or with particles still visible.
    bool HasLife(bool withChildren = true) const;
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
        Quaternion turn;  // pieces
        Vector3 axis;
        float angle, spin;  // degrees
        Color color;
    };

    /// A flat particle as seen by the current camera.
    struct Quad {
        Vector3 middle, right, up;
        Vector2 half;
        Color color;
    };

    void Step(float seconds);
    void Advance(float seconds);
    void Emit(float from, float to);
    void Spawn(float age, float along);
    void Fly(Particle& particle, float seconds) const;
    Vector3 Direction(Vector3& place);
    float Draw(const FloatRange& range) { return random.Range(range.least, range.most); }
    void DrawQuads(DrawList& list);
    Quad QuadOf(const Particle& particle, const Quaternion& view) const;
    void DrawPieces(DrawList& list);
    Color ColorOf(const Particle& particle, float progress) const;
    float SizeOf(const Particle& particle, float progress) const;

    bool isPlaying = false;
    bool isWanted = false;        // Play was called while inactive
    float time = 0;               // since the start, including the delay
    float emissionRemainder = 0;  // fraction of a particle carried over to the next frame
    float ringAngle = 0;          // angle around the direction at which the last one started
    Matrix4 lastPlace, place;
    std::vector<Particle> particles;
    std::shared_ptr<Mesh> quads;
    RandomSource random{0};

    REFLECT(ParticleSystem, Renderer, playsByItself, loops, duration, delay, rate, bursts, destroysWhenDone, unscaledTime, shape, space,
            life, speed, size, proportions, colors, angle, spin, gravity, drag, wind, sizeOverLife, colorOverLife, stretch, flutter,
            liesFlat, piece)
};
REFLECT_ENUM(ParticleSystem::Space, World, Self)

}  // namespace Engine
