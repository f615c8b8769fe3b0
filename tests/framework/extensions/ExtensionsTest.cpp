/*
 * Checks the small extension helpers for strings, times, colours, numbers, vectors and scene
 * objects. The first tests are pure conversions with expected values. The later ones build short
 * object hierarchies to check scaling, component lookup and drawing, where inactive objects, zero
 * scales and missing materials are the cases that matter.
 */
#include "engine/EngineTest.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "framework/extensions/ColorExtension.h"
#include "framework/extensions/MotorClassesExtension.h"
#include "framework/extensions/NumericExtension.h"
#include "framework/extensions/SceneObjectExtension.h"
#include "framework/extensions/StringExtension.h"
#include "framework/extensions/TimeSpanExtension.h"
#include "framework/extensions/TransformExtension.h"
#include "framework/extensions/Vector2i.h"
#include "framework/extensions/VectorExtension.h"

using namespace Engine;
using namespace Modules::General;

TEST(StringExtension, ShortensNumbers) {
    // Digits are cut off, not rounded: 1290000 becomes 1.2M. A zero decimal is dropped, as in
    // 1034, and so is the decimal from 100 units up, as in 123456. M is the largest unit, and
    // numbers within a text are shortened separately.
    const std::pair<const char*, const char*> cases[] = {
        {"999", "999"},
        {"1000", "1k"},
        {"1234", "1.2k"},
        {"1034", "1k"},
        {"12345", "12.3k"},
        {"123456", "123k"},
        {"1290000", "1.2M"},
        {"123456789", "123M"},
        {"1234567890", "1234M"},
        {"1234/5678", "1.2k/5.6k"},
        {"Level 10500", "Level 10.5k"},
        {"", ""},
    };
    for (const auto& [text, shortened] : cases) EXPECT_EQ(StringExtension::GetShortNumberForm(text), shortened) << text;
}

TEST(StringExtension, ConvertsAndParses) {
    EXPECT_EQ(StringExtension::PascalToSnakeCase("MyValue"), "my_value");
    // Every capital after the first character starts a new word, so abbreviations are split into
    // letters.
    EXPECT_EQ(StringExtension::PascalToSnakeCase("ABC"), "a_b_c");
    EXPECT_EQ(StringExtension::ReplaceLastOccurrence("a-b-c", "-", "+"), "a-b+c");
    EXPECT_EQ(StringExtension::ReplaceLastOccurrence("abc", "-", "+"), "abc");
    // Line feeds survive, while tabs and carriage returns are removed.
    EXPECT_EQ(StringExtension::RemoveCharsControl("a\tb\nc\r"), "ab\nc");
    EXPECT_EQ(StringExtension::ParseInt("x", 4), 4);
    // 70000 exceeds 65535, the largest 16-bit value, so the fallback is returned instead of a
    // wrapped number.
    EXPECT_EQ(StringExtension::ParseUShort("70000", 5), 5);
    EXPECT_EQ(StringExtension::ParseFloat("1.5"), 1.5f);
    const auto isA = [](char c) { return c == 'a'; };
    EXPECT_EQ(StringExtension::IndexOf("banana", isA), 1);
    EXPECT_EQ(StringExtension::LastIndexOf("banana", isA), 5);
    EXPECT_EQ(StringExtension::LastIndexOf("xyz", isA), -1);
}

TEST(TimeSpanExtension, FormatsTimeLeft) {
    // The span is 26 hours, 3 minutes and 4 seconds, longer than a day on purpose. ToHHMMSS drops
    // the whole day and shows 02, while ToShortTimeString shows all 26 hours. ToTimerString also
    // drops the day: 2 * 60 + 3 = 123 minutes.
    const TimeSpan span = TimeSpan::FromSeconds((26 * 60 + 3) * 60 + 4);
    EXPECT_EQ(TimeSpanExtension::ToHHMMSS(span), "02:03:04");
    EXPECT_EQ(TimeSpanExtension::ToHHMMSS(-span), "00:00:00");
    EXPECT_EQ(TimeSpanExtension::ToShortTimeString(span), "26:03:04");
    EXPECT_EQ(TimeSpanExtension::ToTimerString(span), "123:04");
}

TEST(ColorExtension, ConvertsAndShiftsColors) {
    const Color32 orange(255, 128, 0, 255);
    EXPECT_EQ(Color32Extension::ToHex(orange), "#FF8000FF");
    // The number holds alpha in its highest byte, then red, green and blue, whereas the hex text
    // above ends with alpha.
    EXPECT_EQ(Color32Extension::ToUInt(orange), 0xFFFF8000u);
    EXPECT_EQ(Color32Extension::ToColor32(Color32Extension::ToInt({1, 2, 3, 4})), Color32(1, 2, 3, 4));
    // Channels stop at their limits: red stays 255, green becomes 128 + 100 = 228. Alpha is not
    // shifted.
    EXPECT_EQ(Color32Extension::Shift(orange, 100), Color32(255, 228, 100, 255));
    EXPECT_EQ(ColorExtension::Shift({0.5f, 1, 0, 0.3f}, -0.25f), Color(0.25f, 0.75f, 0, 0.3f));
    // Hues are in degrees from 0 up, so magenta is 300 and not -60. Grey has no hue and gives 0.
    const std::pair<Color, float> hues[] = {{{1, 0, 0}, 0}, {{0, 1, 0}, 120}, {{0, 0, 1}, 240}, {{1, 0, 1}, 300}, {{0.4f, 0.4f, 0.4f}, 0}};
    for (const auto& [color, hue] : hues) EXPECT_FLOAT_EQ(ColorExtension::GetHue(color), hue);
    // The spread of the channels divided by the largest: (0.8 - 0.4) / 0.8 = 0.5.
    EXPECT_FLOAT_EQ(ColorExtension::GetSaturation({0.8f, 0.8f, 0.4f}), 0.5f);
}

TEST(NumericExtension, TruncatesTowardsZero) {
    EXPECT_FLOAT_EQ(NumericExtension::Cut(1.99f, 1), 1.9f);
    EXPECT_FLOAT_EQ(NumericExtension::Cut(-1.99f, 1), -1.9f);
    // 0.53 has no exact binary form, and plain truncation of a value slightly below it could give
    // 0.52.
    EXPECT_FLOAT_EQ(NumericExtension::Cut(0.53f, 2), 0.53f);
    EXPECT_FLOAT_EQ(NumericExtension::Cut(1999.999f, 2), 1999.99f);
    // In C++ the remainder of -3 by 2 is -1, so comparing it with 1 would miss negative odd
    // numbers.
    EXPECT_TRUE(NumericExtension::IsOdd(-3));
}

TEST(Vector2i, RoundTripsThroughString) {
    EXPECT_EQ(Vector2i(Vector2i(3, -1).ToString()), Vector2i(3, -1));
    // Text without exactly two parts gives zero as a whole, but an unreadable part, as in "x 2",
    // becomes 0 by itself.
    EXPECT_EQ(Vector2i("1 2 3"), Vector2i::zero);
    EXPECT_EQ(Vector2i("7"), Vector2i::zero);
    EXPECT_EQ(Vector2i("x 2"), Vector2i(0, 2));
    EXPECT_EQ(VectorExtension::Clamp(Vector3(5, -5, 0.5f), 0, 1), Vector3(1, 0, 0.5f));
}

TEST_F(EngineTest, SetGlobalScaleHandlesZeroScaleOfParent) {
    Transform& parent = SceneObject::Create("Root")->GetTransform();
    Transform& leaf = SceneObject::Create("Leaf", &parent)->GetTransform();
    // The leaf needs the inverse of the parent's scale: 1/2 for x and 1/4 for z. For y that would
    // be a division by zero, so a huge but finite number is expected, since infinity would spoil
    // later matrix calculations.
    parent.SetLocalScale({2, 0, 4});
    MotorClassesExtension::SetGlobalScale(leaf, Vector3(1));
    EXPECT_EQ(leaf.LocalScale().x, 0.5f);
    EXPECT_EQ(leaf.LocalScale().z, 0.25f);
    EXPECT_GT(leaf.LocalScale().y, 1e30f);
    EXPECT_TRUE(std::isfinite(leaf.LocalScale().y));
    EXPECT_EQ(TransformExtension::FullTransformName(&leaf), "/Root/Leaf");
}

TEST_F(EngineTest, ComponentsAreFoundInParentsAndChildren) {
    SceneObject* root = SceneObject::Create("Root");
    SceneObject* middle = SceneObject::Create("Middle", &root->GetTransform());
    SceneObject* leaf = SceneObject::Create("Leaf", &middle->GetTransform());
    for (SceneObject* object : {root, middle, leaf}) object->AddComponent<MeshRenderer>();
    // The inactive object is passed over when searching upwards, so the leaf finds the root's
    // renderer. The search through children and the recursive sorting order still reach it and the
    // leaf below.
    middle->SetActive(false);
    EXPECT_EQ(SceneObjectExtension::GetComponentOnlyInParent<MeshRenderer>(*leaf), root->GetComponent<MeshRenderer>());
    EXPECT_EQ(SceneObjectExtension::GetComponentOnlyInParent(*leaf, TypeOf<MeshRenderer>()), root->GetComponent<MeshRenderer>());
    // The object's own renderer does not count, and the root has no parent.
    EXPECT_EQ(SceneObjectExtension::GetComponentOnlyInParent<MeshRenderer>(*root), nullptr);
    std::vector<MeshRenderer*> found;
    SceneObjectExtension::FindComponentsInChildren(*root, found);
    EXPECT_EQ(found.size(), 3u);
    SceneObjectExtension::SetSortingLayerRecursively(root, 2, 5);
    EXPECT_EQ(leaf->GetComponent<MeshRenderer>()->sortingOrder, 5);

    Ref<Camera> camera;
    Camera* created = SceneObjectExtension::GetRequiredComponent(*root, camera);
    // The reference filled by the first call serves as a cache: the same camera is returned
    // although the leaf is a different object.
    EXPECT_EQ(SceneObjectExtension::GetRequiredComponent(*leaf, camera), created);
}

TEST_F(EngineTest, RenderDrawsChildrenAtGivenPosition) {
    // Records the items instead of drawing them. Camera throws, so rendering that depended on it
    // would fail the test.
    struct List : DrawList {
        std::vector<Item> items;
        void Add(const Item& item) override { items.push_back(item); }
        const Engine::Camera& Camera() const override { throw NotSupportedError(); }
    } list;
    SceneObject* cart = SceneObject::Create("Cart");
    cart->GetTransform().SetPosition({10, 0, 0});
    SceneObject* wheel = SceneObject::Create("Wheel", &cart->GetTransform());
    wheel->GetTransform().SetLocalPosition({0, 1, 0});
    auto mesh = std::make_shared<Mesh>();
    mesh->subMeshes.resize(2);
    Material paint;
    auto* renderer = wheel->AddComponent<MeshRenderer>();
    renderer->SetMesh(mesh);
    // The first part of the mesh has no material and is skipped, which leaves one item, for part
    // 1.
    renderer->materials = {nullptr, &paint};
    SceneObjectExtension::Render(list, *cart, {0, 0, 5}, {});
    ASSERT_EQ(list.items.size(), 1u);
    EXPECT_EQ(list.items[0].subMesh, 1);
    // The given position replaces the cart's own (10, 0, 0), and the wheel keeps its offset: (0,
    // 0, 5) + (0, 1, 0).
    EXPECT_EQ(PositionOf(list.items[0].matrix), Vector3(0, 1, 5));

    SceneObjectExtension::replaceShader = "Unlit";
    SceneObjectExtension::Render(list, *cart, {0, 0, 5}, {});
    // The replacement is static and would otherwise affect later rendering. The shared material
    // has to keep its own shader, so the replacement must be applied to a different one.
    SceneObjectExtension::replaceShader.clear();
    EXPECT_EQ(list.items[1].material->shader, "Unlit");
    EXPECT_EQ(paint.shader, "Lit");
}
