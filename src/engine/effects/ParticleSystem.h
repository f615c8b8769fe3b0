#pragma once
#include "engine/base/Curve.h"
#include "engine/base/Random.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A number drawn anew for each particle: [3, 5.5] in data, or one number that is always the same.
struct Between {
    float least = 0;
    float most = 0;

    Between() = default;
    Between(float value) : least(value), most(value) {}
    Between(float least, float most) : least(least), most(most) {}
    static bool ReadShort(const nlohmann::ordered_json& json, Between& range);

    REFLECT_RECORD(Between, least, most)
};

/// Where particles begin and which way they leave, around a direction seen from the object.
struct EmitterShape {
    enum class Kind {
        Cone,    // up to `angle` degrees off the direction, from a disc
        Fan,     // the same in a flat fan, sideways from the direction
        Ring,    // from a circle around the direction, outwards; `angle` lifts them towards the direction
        Sphere,  // from a ball, outwards
        Box,     // from anywhere in a box, all in the direction
    };
    Kind kind = Kind::Cone;
    Vector3 direction{0, 1, 0};
    float angle = 25;
    float radius = 0;
    Vector3 size{0, 0, 0};  // of the box; the half depth of a fan in degrees is its x

    REFLECT_RECORD(EmitterShape, kind, direction, angle, radius, size)
};
REFLECT_ENUM(EmitterShape::Kind, Cone, Fan, Ring, Sphere, Box)

/// Chips, sparks, smoke, confetti: many small things that fly by simple rules.
///
/// They are cards that face the camera, or solid pieces when there is a mesh. Nothing here touches the
/// game's chance. A steady frame allocates nothing.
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
        World,  // they stay behind when the object moves on
        Self,   // they move and grow with it: for canvases
    };

    // When they come.
    bool playsByItself = true;  // whenever its object is switched on
    bool loops = false;
    float duration = 1;  // of one round; without a loop the end of coming
    float delay = 0;
    float rate = 0;  // a second
    std::vector<Burst> bursts;
    bool destroysWhenDone = false;  // its object, once it and the systems below have nothing left to show
    bool unscaledTime = false;

    // Where and how they begin. Lengths are in the object's own units.
    EmitterShape shape;
    Space space = Space::World;
    Between life{1};
    Between speed{1};
    Between size{0.2f};
    Vector3 proportions{1, 1, 1};  // width, height and depth at size 1
    std::vector<Color> colors;     // one for each, by chance; white without any
    Between angle{0};              // of cards, in degrees; pieces begin in any position
    Between spin{0};               // degrees a second

    // What becomes of them.
    float gravity = 0;
    float drag = 0;          // the part of its speed that one loses in a second, roughly
    Vector3 wind{0, 0, 0};   // speeds them up, in the direction of the world
    Curve sizeOverLife;      // times their size; nothing changes without keys
    Gradient colorOverLife;  // times their colour
    float stretch = 0;       // cards lie along their way, longer by so many seconds of it
    float flutter = 0;       // turns a second of falling paper, which sways as well
    bool liesFlat = false;   // cards lie in the plane across the direction, instead of facing the camera
    Ref<Mesh> piece;         // a solid body in place of cards

    /// These reach the systems below its object too, unless told otherwise.
    void Play(bool withChildren = true);
    /// No more come; those that are there live on to their end.
    void Stop(bool withChildren = true);
    void Clear(bool withChildren = true);
    void Restart(bool withChildren = true);
    /// Particles still come, or will.
    bool IsPlaying() const { return isPlaying; }
    /// It plays, or something of it can still be seen.
    bool HasLife(bool withChildren = true) const;
    size_t Count() const { return particles.size(); }

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

    /// For the frame loop.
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

    /// One of the flat particles, as this camera sees it.
    struct Card {
        Vector3 middle, right, up;
        Vector2 half;
        Color color;
    };

    void Step(float seconds);
    void Advance(float seconds);
    void Come(float from, float to);
    void Make(float age, float along);
    void Fly(Particle& particle, float seconds) const;
    Vector3 Direction(Vector3& place);
    float Draw(const Between& range) { return chance.Range(range.least, range.most); }
    void DrawCards(DrawList& list);
    Card CardOf(const Particle& particle, const Quaternion& view) const;
    void DrawPieces(DrawList& list);
    Color ColorOf(const Particle& particle, float progress) const;
    float SizeOf(const Particle& particle, float progress) const;

    bool isPlaying = false;
    bool isWanted = false;  // asked to play while switched off
    float time = 0;         // since the start, delay included
    float owed = 0;         // parts of a particle that the rate has left over
    float round = 0;        // the direction around in which the last one left
    Matrix4 lastPlace, place;
    std::vector<Particle> particles;
    std::shared_ptr<Mesh> cards;
    RandomSource chance{0};

    REFLECT(ParticleSystem, Renderer, playsByItself, loops, duration, delay, rate, bursts, destroysWhenDone, unscaledTime, shape, space,
            life, speed, size, proportions, colors, angle, spin, gravity, drag, wind, sizeOverLife, colorOverLife, stretch, flutter,
            liesFlat, piece)
};
REFLECT_ENUM(ParticleSystem::Space, World, Self)

}  // namespace Engine
