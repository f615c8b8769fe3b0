/*
 * Tests small helpers one by one: JSON that remembers its type, weighted choice, a generated
 * cylinder mesh, Unix timestamps and the screenshot keys. Most are pure functions checked with
 * fixed input. The screenshot test runs real frames and needs a GPU, so it is skipped where there
 * is none.
 */
#include "engine/EngineTest.h"
#include "engine/animation/Animator.h"
#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/base/DateTimeExtension.h"
#include "game/base/PolymorphicObject.h"
#include "game/base/ProbabilityCalculator.h"
#include "game/base/ProceduralCylinder.h"
#include "game/base/Screenshot.h"

namespace Sample {

// The namespace is part of the type name written to JSON, so renaming it or the class changes the
// expected texts below.
class Prize : public PolymorphicObject {
public:
    int amount = 1;
    REFLECT(Prize, PolymorphicObject, amount)
};
// Has no relation to Prize except the base class, which makes it the wrong type to request for a
// stored Prize.
class Chest : public PolymorphicObject {
    REFLECT(Chest, PolymorphicObject)
};

}  // namespace Sample

using namespace Engine;
using namespace Hc::HelperClasses;
using namespace Hc::HelperClasses::ProbabilityCalc;

TEST(PolymorphicObject, JsonRestoresType) {
    Sample::Prize prize;
    prize.amount = 5;
    const std::string text = prize.ToJson();
    EXPECT_EQ(text, R"({"AssemblyQualifiedName":"Sample.Prize","amount":5})");
    const auto read = PolymorphicObject::FromJson<PolymorphicObject>(text);
    ASSERT_TRUE(std::dynamic_pointer_cast<Sample::Prize>(read));
    EXPECT_EQ(std::dynamic_pointer_cast<Sample::Prize>(read)->amount, 5);
    // The part of the type name after the comma is ignored, and so is the unknown field "old".
    EXPECT_EQ(PolymorphicObject::FromJson<Sample::Prize>(R"({"AssemblyQualifiedName":"Sample.Prize, Game","old":1,"amount":2})")->amount,
              2);

    // Unreadable text and a value of the wrong kind give null. Readable text that names an
    // unsuitable type throws instead, as the two checks after this loop show.
    for (const char* broken : {"", "{", "5", R"({"AssemblyQualifiedName":"Sample.Prize","amount":"many"})"})
        EXPECT_FALSE(PolymorphicObject::FromJson<Sample::Prize>(broken)) << broken;
    EXPECT_THROW(PolymorphicObject::FromJson<Sample::Chest>(text), InvalidCastError);
    EXPECT_THROW(PolymorphicObject::FromJson<Sample::Chest>(R"({"AssemblyQualifiedName":"Engine.Transform"})"), ArgumentError);
}

namespace {

// Returns the given number whatever range is asked for, and counts how often it is asked.
struct FixedDraw : IRandom {
    float draw;
    int draws = 0;
    explicit FixedDraw(float draw) : draw(draw) {}
    float NextFloat(float) override { return ++draws, draw; }
};

}  // namespace

TEST(ProbabilityCalculator, PicksIndexByWeight) {
    struct Case {
        std::vector<float> weights;
        float draw;
        int index;
        int draws;
    };
    // The choice is the first index whose running total reaches the draw: for weights 1, 0, 2 the
    // totals are 1, 1, 3, so 1.1 gives index 2, while for 1, 1 a draw of exactly 1 still gives 0.
    // A single weight is chosen without a draw, even if it is 0. A draw of 0 in a longer list
    // gives -1, no choice.
    const Case cases[] = {{{0}, 1, 0, 0},       {{0, 5}, 0.1f, 1, 1},  {{0, 5}, 0, -1, 1},     {{1, 1}, 1, 0, 1},
                          {{1, 1}, 1.5f, 1, 1}, {{0, 0, 0}, 0, -1, 1}, {{1, 0, 2}, 1.1f, 2, 1}};
    for (const Case& each : cases) {
        FixedDraw random(each.draw);
        EXPECT_EQ(ProbabilityCalculator::GetChoiceIndexWithWeights(&random, each.weights), each.index);
        EXPECT_EQ(random.draws, each.draws);
    }
    EXPECT_THROW(ProbabilityCalculator::GetChoiceIndexWithWeights(std::vector<int>()), ArgumentOutOfRangeError);

    // The fixed seed makes the counts repeatable. Weights of 1 and 3 should give the second target
    // 3/4 of 4000 draws, that is 3000.
    RandomSource own(3);
    FrameworkRandomImpl random(own);
    const std::vector<std::pair<char, float>> targets{{'a', 1.0f}, {'b', 3.0f}};
    int counts[2] = {};
    for (int i = 0; i < 4000; ++i)
        ++counts[ProbabilityCalculator::GetChoiceIndexWithWeights(
            targets, [](const auto& target) { return target.second; }, &random)];
    EXPECT_NEAR(counts[1], 3000, 100);
    // The result is the position in the list, 1, and not the value 8 stored there.
    EXPECT_EQ(ProbabilityCalculator::GetChoiceIndexWithWeights(std::vector<WeightedValue<int>>{{7, 0}, {8, 2}}), 1);
}

TEST(ProceduralCylinder, IsClosedWithSeam) {
    const auto mesh = ProceduralCylinder::Create(2, 1, 3);
    ASSERT_EQ(mesh->vertices.size(), 16u);
    EXPECT_EQ(mesh->TriangleCount(), 13u);
    // The three segments are 120 degrees apart on a radius of 1, so x is cos 120° = -0.5 here and
    // cos 360° = 1 at vertex 3.
    EXPECT_NEAR(mesh->vertices[1].position.x, -0.5f, 1e-6);
    EXPECT_NEAR(mesh->vertices[3].position.x, 1, 1e-6);
    // The seam repeats a vertex with the same position and normal but its own texture coordinate.
    // With a shared vertex the last segment would run backwards through the texture.
    EXPECT_EQ(mesh->vertices[14].position, mesh->vertices[8].position);
    EXPECT_EQ(mesh->vertices[14].normal, mesh->vertices[8].normal);
    EXPECT_EQ(mesh->vertices[14].uv, Vector2(1, 1));
    // The highest index is that of the last of the 16 vertices, so none points past the end.
    EXPECT_EQ(*std::max_element(mesh->indices.begin(), mesh->indices.end()), 15u);
    EXPECT_EQ(mesh->Bounds().Max().y, 2);
    // Triangles face outwards.
    for (size_t i = 0; i < mesh->indices.size(); i += 3) {
        const Vertex &a = mesh->vertices[mesh->indices[i]], &b = mesh->vertices[mesh->indices[i + 1]],
                     &c = mesh->vertices[mesh->indices[i + 2]];
        // The cross product gives the direction in which the triangle faces, and it must not
        // oppose the normals of its corners. Zero is allowed, so a triangle without area passes.
        const Vector3 face = glm::cross(b.position - a.position, c.position - a.position);
        EXPECT_GE(glm::dot(face, a.normal + b.normal + c.normal), 0) << i / 3;
    }
    EXPECT_THROW(ProceduralCylinder::Create(1, 1, 0), ArgumentError);
}

TEST(DateTimeExtension, CountsWholeSeconds) {
    const DateTime epoch = DateTimeExtension::EpochTime;
    // 0.999 seconds after the epoch and half a second before it both give 0: fractions are cut off
    // towards zero, not rounded down.
    EXPECT_EQ(DateTimeExtension::ToUnixTimestamp(epoch + TimeSpan{9'990'000}), 0);
    EXPECT_EQ(DateTimeExtension::ToUnixTimestamp(epoch - TimeSpan{5'000'000}), 0);
    EXPECT_EQ(DateTimeExtension::ToUnixTimestamp(DateTimeExtension::FromUnixTimestamp(86400)), 86400);
    EXPECT_EQ(DateTimeExtension::FromUnixTimestamp(0), epoch);
}

TEST_F(EngineTest, KeyCombinationTakesOneScreenshot) {
    if (!Graphics::Start(false)) GTEST_SKIP() << "There is no GPU";
    Screen::SetSize(40, 60);
    SceneObject::Create("Screenshot")->AddComponent<Screenshot>();
    const auto counter = [] { return Modules::General::CustomPrefStore::GetInt(Screenshot::ScreenshotCounter); };
    // S alone does nothing. Once C is pressed as well, one picture is taken, even though both keys
    // stay down for five frames.
    Input::KeyDown("S");
    RunFrames(2);
    EXPECT_EQ(counter(), 0);
    Input::KeyDown("C");
    RunFrames(5);
    EXPECT_EQ(counter(), 1);
    // S is still held, so releasing and pressing C again is enough for the second picture.
    Input::KeyUp("C");
    RunFrames(2);
    Input::KeyDown("C");
    RunFrames(2);
    EXPECT_EQ(counter(), 2);
    EXPECT_TRUE(std::filesystem::exists(Program::DataFolder() / "Screenshot_40x60_1.png"));
}
