/*
 * Checks how JSON templates become scene objects and assets: references, variants, nesting, error
 * reports and, in the last test, the layout of rectangles. The fixture writes a paint and a cart,
 * and most tests add files that extend or nest the cart, load them through Resources and look at
 * the result. A loaded object is a shared original, so tests that want an object of their own copy
 * it with Instantiate. Log lines are expected before the load that causes them.
 */
#include "engine/EngineTest.h"
#include "engine/base/Color.h"
#include "engine/resources/Resources.h"
#include "engine/scene/RectTransform.h"

namespace Sample {

struct Paint : Engine::Asset {
    Engine::Color color;
    std::vector<float> layers;
    REFLECT(Paint, Engine::Asset, color, layers)
};

class Wheel : public Engine::Component {
public:
    // A template gives a reference as a path, which starts at the root of the file that contains
    // it.
    Engine::Ref<Engine::Transform> axle;
    Engine::Ref<Paint> paint;
    // The template names an object here too, and the reference takes the Wheel on it.
    Engine::Ref<Wheel> other;
    // Keeps the order of the file: the cart lists "b" before "a", and "b" has to come first.
    Engine::OrderedMap<std::string, Engine::Vector3> points;
    std::optional<int> teeth;

private:
    REFLECT(Wheel, Engine::Component, axle, paint, other, points, teeth)
};

}  // namespace Sample

using namespace Engine;

class TemplateTest : public EngineTest {
protected:
    // GoogleTest builds a new fixture for each test, so these files are written anew each time.
    // Front has two wheels, which lets variants address the second one on its own.
    TemplateTest() {
        WriteContent("Paints/Red.json", R"({ "class": "Sample.Paint", "color": "#FF3D78", "layers": [1, 2.5] })");
        WriteContent("Prefabs/Cart.json", R"({
          "components": [{ "class": "Sample.Wheel", "axle": "Front/Axle", "paint": "Paints/Red", "other": "Front",
                           "points": { "b": [1, 2, 3], "a": 2 }, "teeth": 12 }],
          "children": [{ "name": "Front", "position": [0, 0, 2], "rotation": [0, 90, 0], "layer": "UI",
                         "components": [{ "class": "Sample.Wheel" }, { "class": "Sample.Wheel" }],
                         "children": [{ "name": "Axle" }] }] })");
    }
};

TEST_F(TemplateTest, ReferencesPointIntoInstance) {
    auto* original = Resources::Load<SceneObject>("Prefabs/Cart");
    ASSERT_TRUE(original);
    // Loading twice yields the same object, not a second copy.
    EXPECT_EQ(original, Resources::Load<SceneObject>("Prefabs/Cart"));
    SceneObject* cart = Instantiate(original);
    EXPECT_EQ(cart->Name(), "Cart");
    auto* wheel = cart->GetComponent<Sample::Wheel>();
    Transform* front = cart->GetTransform().Find("Front");
    // The reference has to lead to the axle of the copy. If it still pointed into the original,
    // changes to one cart would reach the others.
    EXPECT_EQ(wheel->axle, front->Find("Axle"));
    EXPECT_EQ(wheel->other, front->GetComponent<Sample::Wheel>());
    EXPECT_EQ(wheel->paint->color, Color::Hex(0xFF3D78));
    EXPECT_EQ(wheel->paint, Resources::Load<Sample::Paint>("Paints/Red"));
    EXPECT_EQ(wheel->points.begin()->first, "b");
    // A single number fills all three axes, so 2 becomes (2, 2, 2).
    EXPECT_EQ(wheel->points.at("a"), Vector3(2));
    EXPECT_EQ(wheel->teeth, 12);
    // A turn of 90 degrees around y takes forward from (0, 0, 1) to (1, 0, 0).
    EXPECT_NEAR(front->Forward().x, 1, 1e-6);
    // Asking for a component type gives the component on the root of the same shared original,
    // while a type that the file doesn't hold gives null.
    EXPECT_EQ(Resources::Load<Sample::Wheel>("Prefabs/Cart")->Owner().InstanceId(), original->InstanceId());
    EXPECT_EQ(Resources::Load<Sample::Paint>("Prefabs/Cart"), nullptr);
    EXPECT_EQ(Resources::Load<SceneObject>("Prefabs/Nothing"), nullptr);
}

TEST_F(TemplateTest, VariantsOverrideSingleFields) {
    // A key of "set" is a path to the object, then a component class, then the field. "#2" counts
    // from one and means the second component of that class, here index 1 below. A key can go on
    // into a map, as with points.a, or skip the class to reach a field of the object itself, as
    // with Front.active.
    WriteContent("Prefabs/Big.json", R"({ "extends": "Prefabs/Cart", "scale": 2,
      "set": { "Front/Sample.Wheel#2.teeth": 7, "Sample.Wheel.points.a": [0, 0, 9], "Front.active": false },
      "children": [{ "name": "Front", "children": [{ "name": "Bell", "extends": "Prefabs/Cart" }] }] })");
    SceneObject* big = Instantiate(Resources::Load<SceneObject>("Prefabs/Big"));
    Transform* front = big->GetTransform().Find("Front");
    EXPECT_EQ(front->Owner().GetComponents<Sample::Wheel>()[1]->teeth, 7);
    EXPECT_EQ(big->GetComponent<Sample::Wheel>()->points.at("a"), Vector3(0, 0, 9));
    EXPECT_FALSE(front->Owner().IsActive());
    EXPECT_EQ(big->GetTransform().LocalScale(), Vector3(2));
    // Front is named again under "children", which extends the inherited Front instead of adding a
    // second one. Bell, a whole cart of its own, therefore lies beside the inherited Axle.
    EXPECT_TRUE(front->Find("Bell/Front/Axle"));
}

TEST_F(TemplateTest, VariantsReplaceComponentsAndChildren) {
    // An object under "replace" takes the place of the inherited part, and null removes it. The
    // new wheel refers to Runner, which this same file adds further down, so references can be
    // resolved only after the children are in place.
    WriteContent("Prefabs/Sledge.json", R"({ "extends": "Prefabs/Cart",
      "replace": { "Sample.Wheel": { "class": "Sample.Wheel", "axle": "Front/Runner" }, "Front/Sample.Wheel#2": null,
                   "Front/Axle": { "extends": "Prefabs/Cart", "position": [0, 1, 0] } },
      "children": [{ "name": "Front", "children": [{ "name": "Runner" }] }] })");
    SceneObject* sledge = Instantiate(Resources::Load<SceneObject>("Prefabs/Sledge"));
    Transform* front = sledge->GetTransform().Find("Front");
    const auto* wheel = sledge->GetComponent<Sample::Wheel>();
    EXPECT_EQ(wheel->axle, front->Find("Runner"));
    EXPECT_FALSE(wheel->paint || wheel->teeth) << "no field of the old one is left";
    EXPECT_EQ(front->Owner().GetComponents<Sample::Wheel>().size(), 1u);
    // The new Axle and Runner. A third child would mean that the old Axle was kept beside its
    // replacement.
    EXPECT_EQ(front->ChildCount(), 2);
    EXPECT_TRUE(front->Find("Axle/Front/Axle"));
    EXPECT_EQ(front->Find("Axle")->LocalPosition(), Up);
}

TEST_F(TemplateTest, ChildrenOfOneFileStaySeparate) {
    // Front matches the inherited child and only moves it from z = 2 to z = 3. The two lamps share
    // a name but come from the same file, so they stay two objects, as do the two children without
    // a name. That makes five positions, in the order of the file.
    WriteContent("Prefabs/Train.json", R"({ "extends": "Prefabs/Cart", "children": [
      { "name": "Front", "position": [0, 0, 3] }, { "name": "Lamp", "position": [1, 0, 0] }, { "name": "Lamp", "position": [2, 0, 0] },
      { "position": [3, 0, 0] }, { "position": [4, 0, 0] }] })");
    std::vector<Vector3> positions;
    for (const Transform* child : Resources::Load<SceneObject>("Prefabs/Train")->GetTransform().Children())
        positions.push_back(child->LocalPosition());
    EXPECT_EQ(positions, (std::vector<Vector3>{{0, 0, 3}, {1, 0, 0}, {2, 0, 0}, {3, 0, 0}, {4, 0, 0}}));
}

TEST_F(TemplateTest, NestedTemplatesKeepTheirReferencesAndRects) {
    WriteContent("Prefabs/Part.json", R"({ "rect": { "sizeDelta": [640, 164] },
      "components": [{ "class": "Sample.Wheel", "axle": "Axle", "other": "" }], "children": [{ "name": "Axle" }] })");
    // Part is used twice, so its path "Axle" has to be resolved once within First and once within
    // Second. "Row/First" is written here, though it is set on a wheel from Part, and so it starts
    // at the root of Whole.
    WriteContent("Prefabs/Whole.json", R"({ "components": [{ "class": "Sample.Wheel", "axle": "Row/Second/Axle" }],
      "children": [{ "name": "Row", "children": [
        { "name": "First", "extends": "Prefabs/Part", "position": [3, 4, 5] },
        { "name": "Second", "extends": "Prefabs/Part", "rect": { "anchoredPosition": [0, 10] },
          "components": [{ "class": "Sample.Wheel", "other": "" }], "set": { "Sample.Wheel.axle": "Row/First" } }] }] })");
    SceneObject* whole = Instantiate(Resources::Load<SceneObject>("Prefabs/Whole"));
    // Second has two wheels: index 0 comes from Part and is the one that "set" changes, index 1 is
    // added by Whole.
    const auto wheel = [&](const char* path, size_t index = 0) {
        return whole->GetTransform().Find(path)->Owner().GetComponents<Sample::Wheel>()[index];
    };
    EXPECT_EQ(wheel("")->axle, whole->GetTransform().Find("Row/Second/Axle"));
    EXPECT_EQ(wheel("Row/First")->axle, whole->GetTransform().Find("Row/First/Axle"));
    EXPECT_EQ(wheel("Row/First")->other, wheel("Row/First"));
    EXPECT_EQ(whole->GetTransform().Find("Row/First")->LocalPosition(), Vector3(3, 4, 5));
    EXPECT_EQ(wheel("Row/Second")->axle, whole->GetTransform().Find("Row/First"));
    EXPECT_EQ(wheel("Row/Second", 1)->other, wheel(""));
    const RectTransform* rect = whole->GetTransform().Find("Row/Second")->Owner().GetRectTransform();
    // The rect is merged field by field: the size comes from Part, the position from Whole.
    EXPECT_EQ(rect->Size(), Vector2(640, 164));
    EXPECT_EQ(rect->AnchoredPosition(), Vector2(0, 10));

    // One more level of nesting. "Row/First" now has to be found below Body, since paths don't
    // start at the root of the outermost object.
    WriteContent("Prefabs/Page.json", R"({ "children": [{ "name": "Body", "extends": "Prefabs/Whole" }] })");
    const Transform& page = Instantiate(Resources::Load<SceneObject>("Prefabs/Page"))->GetTransform();
    EXPECT_EQ(page.Find("Body/Row/Second")->GetComponent<Sample::Wheel>()->axle, page.Find("Body/Row/First"));
}

TEST_F(TemplateTest, ReportsMistakesWithFileAndField) {
    // Each mistake costs only the field or component it concerns, so the object itself still
    // loads. The list [1] is too short because a point needs three numbers.
    WriteContent("Prefabs/Wrong.json", R"({ "active": "yes", "components": [
        { "class": "Sample.Wheel", "axle": "Nowhere", "teeth": "many", "size": 3, "points": { "a": [1] } }, { "class": "Sample.Missing" }] })");
    ExpectLog("Prefabs/Wrong: Sample.Wheel.axle: \"Nowhere\" was not found");
    ExpectLog("Prefabs/Wrong: Sample.Wheel.teeth: a whole number");
    ExpectLog("there is no field size");
    ExpectLog("Prefabs/Wrong: Sample.Wheel.points[a]: the list is too short");
    ExpectLog("Prefabs/Wrong: Sample.Missing: there is no such component class");
    ExpectLog("Prefabs/Wrong: active: true or false");
    EXPECT_TRUE(Resources::Load<SceneObject>("Prefabs/Wrong"));

    // A single object in place of the list is refused, but the children beside it are still read.
    WriteContent("Prefabs/Single.json", R"({ "components": { "class": "Sample.Wheel" }, "children": [{ "name": "Front" }] })");
    ExpectLog("Prefabs/Single: components: a list of objects is expected");
    EXPECT_EQ(Resources::Load<SceneObject>("Prefabs/Single")->GetTransform().Children().size(), 1u);
    // The misspelled fields, positoin here and colour below, have to stay: they cause the expected
    // messages.
    WriteContent("Prefabs/Typo.json", R"({ "extends": "Prefabs/Cart", "children": [{ "name": "Front", "positoin": [0, 0, 1] }] })");
    WriteContent("Prefabs/Broken.json", "{ \"name\": ");
    WriteContent("Paints/Wrong.json", R"({ "class": "Sample.Paint", "colour": "#FFFFFF", "layers": [1, "many", 2.5] })");
    ExpectLog("Prefabs/Typo: Front/positoin: an object template has no such field");
    ExpectLog("Prefabs/Broken: ");
    ExpectLog("Paints/Wrong: ");  // colour
    ExpectLog("Paints/Wrong: layers[1]: a number is expected");
    EXPECT_TRUE(Resources::Load<SceneObject>("Prefabs/Typo"));
    // Text that isn't valid JSON leaves nothing to build an object from, unlike a single unknown
    // field.
    EXPECT_FALSE(Resources::Load<SceneObject>("Prefabs/Broken"));
    const auto* paint = Resources::Load<Sample::Paint>("Paints/Wrong");
    ASSERT_TRUE(paint);
    // The wrong value becomes 0 and keeps its place, so 2.5 stays at index 2.
    EXPECT_EQ(paint->layers, (std::vector<float>{1, 0, 2.5f})) << "only the wrong value is lost";
}

TEST_F(TemplateTest, SkipsPartsThatCannotBeRead) {
    WriteContent("Prefabs/Bench.json", "{ \"name\": ");
    // Bench stays an empty object because its original cannot be read. The axle needs only a
    // Transform, which the empty object has, but "other" needs a Wheel, which it lacks. Setting
    // teeth on the missing wheel fails too, while the same kind of entry for Cart still applies.
    WriteContent("Prefabs/Garden.json", R"({ "components": [{ "class": "Sample.Wheel", "axle": "Bench", "other": "Bench", "teeth": 3 }],
      "children": [{ "name": "Bench", "extends": "Prefabs/Bench", "position": [0, 0, 4], "set": { "Sample.Wheel.teeth": 2 } },
                   { "name": "Cart", "extends": "Prefabs/Cart" }],
      "set": { "Bench/Sample.Wheel.teeth": 1, "Cart/Sample.Wheel.teeth": 9 } })");
    WriteContent("Prefabs/Variant.json", R"({ "extends": "Prefabs/Bench" })");
    ExpectLog("Prefabs/Bench: ");
    ExpectLog("Prefabs/Garden: Bench: it extends \"Prefabs/Bench\", which cannot be read");
    ExpectLog("Prefabs/Garden: Bench/Sample.Wheel.teeth: there is no such component or field to set");
    ExpectLog("Prefabs/Garden: Sample.Wheel.other: \"Bench\" was not found");
    auto* garden = Resources::Load<SceneObject>("Prefabs/Garden");
    ASSERT_TRUE(garden);
    const auto* wheel = garden->GetComponent<Sample::Wheel>();
    EXPECT_EQ(wheel->axle->LocalPosition(), Vector3(0, 0, 4)) << "an empty object remains at its position";
    EXPECT_FALSE(wheel->other);
    EXPECT_EQ(wheel->teeth, 3);
    EXPECT_EQ(garden->GetTransform().Find("Cart")->GetComponent<Sample::Wheel>()->teeth, 9);
    // The garden can be used, but it counts as incomplete because a file it depends on failed.
    EXPECT_FALSE(Resources::IsComplete("Prefabs/Garden"));

    // Reported a second time, since a file that failed is read again by the next load that needs
    // it.
    ExpectLog("Prefabs/Bench: ");
    ExpectLog("Prefabs/Variant: it extends \"Prefabs/Bench\", which cannot be read");
    EXPECT_FALSE(Resources::Load<SceneObject>("Prefabs/Variant")) << "a variant needs its original";

    WriteContent("Prefabs/Bench.json", R"({ "components": [{ "class": "Sample.Wheel" }] })");
    // The garden is kept in its incomplete state, so it has to be unloaded before it is built
    // anew. The bench isn't unloaded here: its failure must not be remembered.
    for (const char* fixed : {"Prefabs/Garden", "Prefabs/Variant"}) {
        Resources::Unload(fixed);
        EXPECT_TRUE(Resources::Load<Sample::Wheel>(fixed) && Resources::IsComplete(fixed)) << fixed;
    }
}

TEST_F(TemplateTest, RectTransformsFollowTheirParent) {
    SceneObject* parent = SceneObject::CreateRect("parent");
    parent->GetRectTransform()->SetSizeDelta({200, 100});
    RectTransform* child = SceneObject::CreateRect("child", &parent->GetTransform())->GetRectTransform();
    // Anchored to the whole lower edge of the parent, so the width follows the parent and the
    // height doesn't.
    child->SetAnchors({0, 0}, {1, 0});
    child->SetPivot({0, 0});
    child->SetOffsets({10, 5}, {-10, 25});
    // The parent spans x from -100 to 100 and y from -50 to 50. The offsets put the left edge at
    // -100 + 10 = -90 and the right one at 100 - 10 = 90, which is 180 wide, and the lower and
    // upper edges at -45 and -25, which is 20 high. The pivot is the lower left corner, hence the
    // position (-90, -45).
    EXPECT_EQ(child->Size(), Vector2(180, 20));
    EXPECT_EQ(child->Position(), Vector3(-90, -45, 0));
    parent->GetRectTransform()->SetSizeDelta({400, 100});
    // The parent now spans x from -200 to 200, so the edges lie at -190 and 190.
    EXPECT_EQ(child->Size(), Vector2(380, 20));
    EXPECT_EQ(child->Position(), Vector3(-190, -45, 0));
    child->SetPosition({0, 0, 0});
    // Measured from the parent's lower left corner at (-200, -50), the origin is at (200, 50).
    EXPECT_EQ(child->AnchoredPosition(), Vector2(200, 50));
}
