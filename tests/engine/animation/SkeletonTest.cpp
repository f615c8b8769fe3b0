/*
 * Plays named clips on the bones of a small figure and checks poses, marks and ends. The fixture
 * writes two clips with linear keys, so a pose can be told from the time: Neck rises by 10 and Bar
 * grows by 3 over their clips. Play attaches handlers that collect marks and ends in `notes`, in
 * the order in which they happen.
 */
#include "engine/animation/Skeleton.h"

#include "engine/EngineTest.h"
#include "engine/animation/BoneFollower.h"
#include "engine/resources/Resources.h"

using namespace Engine;
using testing::ElementsAre;

class SkeletonTest : public EngineTest {
protected:
    SkeletonTest() {
        // The marks are listed out of order; they must be reported by time.
        WriteContent("Nod.json", R"({ "class": "Engine.AnimationClip", "length": 1, "marks": [[0.5, "down"], [0.2, "begins"]],
                                      "tracks": { "Neck.position.y": [[0, 0], [1, 10, "Linear"]] } })");
        WriteContent("Fill.json", R"({ "class": "Engine.AnimationClip", "length": 3,
                                       "tracks": { "Neck/Bar.scale.y": [[0, 0], [3, 3, "Linear"]] } })");
        WriteContent("Figure.json", R"({
            "components": [{ "class": "Engine.Skeleton", "animations": { "Nod": "Nod", "Fill": "Fill" } }],
            "children": [{ "name": "Neck", "children": [{ "name": "Bar" }, { "name": "Face", "children": [{ "name": "Glad" }, { "name": "Sad" }] }] }]
        })");
        skeleton = Instantiate(Resources::Load<SceneObject>("Figure"))->GetComponent<Skeleton>();
    }
    SkeletonTrack* Play(const char* name, bool loops = false, int track = 0) {
        SkeletonTrack* played = skeleton->SetAnimation(track, name, loops);
        // Handlers belong to this one playback, so animations that a test sets without Play add no
        // notes.
        played->Marked.Add([this](const std::string& mark) { notes.push_back(mark); });
        played->Completed.Add([this] { notes.emplace_back("over"); });
        return played;
    }
    float Height() const { return skeleton->FindBone("Neck")->LocalPosition().y; }

    Ref<Skeleton> skeleton;
    std::vector<std::string> notes;
};

TEST_F(SkeletonTest, PlaysTracksInParallelAndReportsMarks) {
    Play("Nod");
    SkeletonTrack* fill = Play("Fill", false, 1);
    // Holds the track still at 2 s, where the key line from 0 to 3 gives a scale of 2.
    fill->timeScale = 0;
    fill->SetTime(2);
    Run(0.5);
    EXPECT_NEAR(Height(), 5, 0.01f);
    EXPECT_NEAR(skeleton->FindBone("Neck/Bar")->LocalScale().y, 2, 0.01f);
    EXPECT_THAT(notes, ElementsAre("begins", "down"));
    Run(1);
    EXPECT_NEAR(Height(), 10, 0.01f) << "the last pose is kept";
    EXPECT_THAT(notes, ElementsAre("begins", "down", "over"));
}

TEST_F(SkeletonTest, ReportsEveryLoopButNotReplacedTracks) {
    Play("Nod", true);
    // One full round and 0.6 s of the next, hence a height of 6 and a single end.
    Run(1.6);
    EXPECT_THAT(notes, ElementsAre("begins", "down", "over", "begins", "down"));
    EXPECT_NEAR(Height(), 6, 0.2f);
    notes.clear();
    // Replaces the track from inside its own handler, halfway through.
    Play("Nod")->Marked.Add([this](const std::string& mark) {
        if (mark == "down") skeleton->SetAnimation(0, "Fill", false);
    });
    Run(2);
    EXPECT_THAT(notes, ElementsAre("begins", "down")) << "a replaced track doesn't report its end";
    EXPECT_ANY_THROW(skeleton->SetAnimation(0, "Dance", false));
}

TEST_F(SkeletonTest, SkipsOnlyTrackWithMistake) {
    // Changes the loaded clip itself. The height below shows that its other track still plays.
    Resources::Load<AnimationClip>("Nod")->tracks["Neck.rotation.z"] = {{}};
    ExpectLog("Nod: tracks.Neck.rotation.z: a single axis of a rotation cannot be animated, on Figure");
    Play("Nod");
    Run(0.5);
    EXPECT_NEAR(Height(), 5, 0.01f);
}

TEST_F(SkeletonTest, ShowsOneAttachmentAndUpdatesBoneFollowers) {
    const auto isSeen = [this](const char* name) { return skeleton->FindBone(name)->Owner().IsActive(); };
    skeleton->SetAttachment("Neck/Face", "Sad");
    EXPECT_TRUE(isSeen("Neck/Face/Sad") && !isSeen("Neck/Face/Glad"));
    skeleton->SetAttachment("Neck/Face", "");
    EXPECT_FALSE(isSeen("Neck/Face/Sad") || isSeen("Neck/Face/Glad"));

    auto* lamp = SceneObject::Create("Lamp")->AddComponent<BoneFollower>();
    lamp->Follow(*skeleton, "Neck/Bar");
    Play("Nod");
    Run(0.5);
    // Neck rises by 0.17 per frame, so a lamp that lagged by one frame would miss the tolerance.
    EXPECT_NEAR(lamp->GetTransform().Position().y, 5, 0.01f) << "within the same frame";
}
