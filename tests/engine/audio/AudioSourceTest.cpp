/*
 * Checks playback in two ways: through the state and play time that a source reports, and by
 * measuring peaks in a recording of the mixed output. Most tests play generated tones whose level
 * is half of full scale, so an expected peak is that half multiplied by the volumes and panning in
 * effect. Recordings advance with the frames that a test runs, which makes a position in the
 * recording the sum of the Run calls since it began. Sources point to clips that the test owns.
 */
#include "engine/audio/AudioSource.h"

#include <numbers>

#include "engine/EngineTest.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioTweens.h"
#include "engine/resources/Resources.h"

using namespace Engine;

class AudioSourceTest : public EngineTest {
protected:
    // A little above three steps of a 16-bit sample, 3 / 32768, so rounding in the mixer doesn't
    // count as sound.
    static constexpr float Silence = 1e-4f;

    /// A tone at half of full scale.
    static std::unique_ptr<AudioClip> Tone(double seconds, float frequency = 480, int channels = 1) {
        // Channels are interleaved, and all of them get the same value.
        std::vector<int16_t> samples;
        for (int i = 0; i < seconds * AudioClip::OutputRate; ++i)
            for (int channel = 0; channel < channels; ++channel)
                samples.push_back(static_cast<int16_t>(
                    16384 * std::sin(2 * std::numbers::pi * static_cast<double>(frequency) * i / AudioClip::OutputRate)));
        return std::make_unique<AudioClip>(std::move(samples), channels);
    }

    AudioSource& Source(AudioClip& clip) {
        auto* source = SceneObject::Create("Sound")->AddComponent<AudioSource>();
        source->clip = &clip;
        return *source;
    }

    /// The peak level of one channel between two times; 1 is full scale.
    static float Peak(const AudioClip& clip, double from, double to, int side = 0) {
        // Reads two interleaved channels, as recordings have, and doesn't check the range: the
        // clip must be stereo and last until `to`.
        int peak = 0;
        for (auto i = static_cast<size_t>(from * AudioClip::OutputRate); i < static_cast<size_t>(to * AudioClip::OutputRate); ++i)
            peak = std::max(peak, std::abs(int(clip.Samples()[i * 2 + static_cast<size_t>(side)])));
        return static_cast<float>(peak) / 32768;
    }
};

TEST_F(AudioSourceTest, PlayTimeIgnoresTimeScale) {
    const auto clip = Tone(1);
    AudioSource& source = Source(*clip);
    EXPECT_FALSE(source.WasStarted());
    source.Play();
    EXPECT_EQ(source.PlayTime(), 0);
    Time::SetScale(0);
    // The frame that starts the sound adds no play time, so it runs separately. The tolerance is
    // far smaller than a frame and would reveal it. The same holds after resuming.
    RunFrames(1);
    Run(0.5);
    EXPECT_NEAR(source.PlayTime(), 0.5, 0.001);
    source.mute = true;
    Run(0.25);
    EXPECT_NEAR(source.PlayTime(), 0.75, 0.001) << "a muted sound keeps playing";
    source.Pause();
    Run(2);
    EXPECT_NEAR(source.PlayTime(), 0.75, 0.001) << "a paused sound doesn't advance";
    EXPECT_FALSE(source.IsPlaying());
    source.Resume();
    RunFrames(1);
    source.pitch = 0.5f;
    // At half pitch 0.4 s adds 0.2 s, from 0.75 to 0.95. The next 0.2 s would lead to 1.05, past
    // the end of the clip.
    Run(0.4);
    EXPECT_NEAR(source.PlayTime(), 0.95, 0.001);
    Run(0.2);
    EXPECT_FALSE(source.IsPlaying());
    // The time returns to 0 at the end, so WasStarted is what tells a finished sound from one that
    // was never played.
    EXPECT_EQ(source.PlayTime(), 0);
    EXPECT_TRUE(source.WasStarted());
    source.Resume();
    EXPECT_FALSE(source.IsPlaying()) << "a sound that has ended can't be resumed";
    EXPECT_EQ(Audio::LiveCount(), 0);
}

TEST_F(AudioSourceTest, ShortSoundsEndInLongFramesButLoopsContinue) {
    const auto clip = Tone(0.05);
    AudioSource& once = Source(*clip);
    AudioSource& loop = Source(*clip);
    loop.loop = true;
    once.Play(), loop.Play();
    RunFrames(2, 0.32);
    EXPECT_TRUE(once.WasStarted() && !once.IsPlaying());
    // Runs 200 frames, each as long as six rounds of the clip.
    Run(60, 0.3);
    EXPECT_TRUE(loop.IsPlaying());
    EXPECT_GT(loop.PlayTime(), 0);
    loop.Owner().SetActive(false);
    EXPECT_FALSE(loop.IsPlaying() || loop.WasStarted()) << "deactivating the object stops the sound";
    // Play has no effect while the object is inactive.
    loop.Play();
    EXPECT_FALSE(loop.IsPlaying());
}

TEST_F(AudioSourceTest, PausesWhileGameIsSuspended) {
    const auto clip = Tone(5);
    AudioSource& source = Source(*clip);
    source.Play();
    RunFrames(1);
    Run(1);
    FrameLoop::SetSuspended(true);
    Run(2);
    FrameLoop::SetSuspended(false);
    Run(1);
    // One second before and one after the suspension; the two seconds in between don't count.
    EXPECT_NEAR(source.PlayTime(), 2, 0.02);
}

TEST_F(AudioSourceTest, AppliesPanningAndDistance) {
    const auto mono = Tone(0.5), stereo = Tone(0.5, 480, 2);
    Audio::BeginRecording();
    // Five sounds of 0.5 s start 0.6 s apart, at 0, 0.6, 1.2, 1.8 and 2.4 s. The windows below
    // begin 0.1 s into a sound to stay clear of its start.
    Source(*mono).Play();
    Run(0.6);
    Source(*stereo).Play();
    Run(0.6);
    AudioSource& left = Source(*mono);
    left.stereoPan = -1;
    left.Play();
    Run(0.6);
    for (AudioClip* clip : {mono.get(), stereo.get()}) {
        AudioSource& far = Source(*clip);
        far.spatialBlend = 1;
        far.GetTransform().SetPosition({8, 0, 0});
        far.Play();
        Run(0.6);
    }
    const auto recording = Audio::EndRecording();
    EXPECT_NEAR(recording->Length(), 3, 0.001);
    for (const double from : {0.1, 0.7})
        for (const int side : {0, 1}) EXPECT_NEAR(Peak(*recording, from, from + 0.3, side), 0.5, 0.02) << from << " s, side " << side;
    EXPECT_GT(Peak(*recording, 1.3, 1.6, 0), 3 * Peak(*recording, 1.3, 1.6, 1));
    for (const double from : {1.9, 2.5}) {
        // At a distance of 8 the level is an eighth. The sound panned hard to the left serves as
        // the measure, since this one also comes from one side alone.
        EXPECT_NEAR(Peak(*recording, from, from + 0.3, 1), Peak(*recording, 1.3, 1.6, 0) / 8, 0.01);
        EXPECT_LT(Peak(*recording, from, from + 0.3, 0), 0.01) << "it is on the right";
    }
    // The gap between the first two sounds.
    EXPECT_LT(Peak(*recording, 0.55, 0.6), Silence);
}

TEST_F(AudioSourceTest, ApproachingSourcesHaveHigherPitch) {
    const auto clip = Tone(5);
    AudioSource& source = Source(*clip);
    source.spatialBlend = 1;
    source.GetTransform().SetPosition({0, 0, 100});
    source.Play();
    // Lets the sound start at its first position, so that the loop below is the only movement.
    RunFrames(1);
    for (int i = 1; i <= 60; ++i) {
        // Covers 34.3 units in one second. Sound from a source that approaches at a tenth of the
        // speed of sound plays 1 / (1 - 0.1) = 1.11 times as fast.
        source.GetTransform().SetPosition({0, 0, 100 - 34.3f * static_cast<float>(i) / 60});
        RunFrames(1);
    }
    EXPECT_NEAR(source.PlayTime(), 1 / 0.9, 0.01) << "a tenth of the speed of sound";
    const float before = source.PlayTime();
    // From 65.7 to 10 in one frame would be about ten times the speed of sound. Such a jump must
    // not count as movement, so the play time grows by a plain frame.
    source.GetTransform().SetPosition({0, 0, 10});
    RunFrames(1);
    EXPECT_NEAR(source.PlayTime() - before, 1 / 60.0, 1e-4) << "it was set to another position";

    std::vector<int16_t> samples(AudioClip::OutputRate / 50);  // ends silently: newer versions of OpenAL fade out the last sample
    // The tone fills the first half of the 20 ms, the rest stays zero.
    std::ranges::copy(Tone(0.01)->Samples(), samples.begin());
    AudioClip click(std::move(samples), 1);
    AudioSource& placed = Source(click);
    placed.spatialBlend = 1;
    Audio::BeginRecording();
    placed.Play();
    placed.GetTransform().SetPosition({0, 0, 2});
    // Leaves the click as the only sound in the recording.
    source.Stop();
    RunFrames(1);
    const auto recording = Audio::EndRecording();
    EXPECT_GT(Peak(*recording, 0.005, 0.01), 0.2);
    // The tone ends at 0.01 s, so silence here shows that the move neither delayed nor stretched
    // it.
    EXPECT_LT(Peak(*recording, 0.012, 0.014), Silence) << "it was only placed after it had started";
}

TEST_F(AudioSourceTest, AppliesVolumeMuteAndGroupsImmediately) {
    const auto clip = Tone(0.5);
    AudioGroup outer, inner;
    inner.parent = &outer;
    AudioSource& source = Source(*clip);
    source.loop = true;
    source.outputGroup = &inner;
    // By recording time: full level from 0, outer group halved from 0.5, muted from 1, paused from
    // 1.5, fading from 2 to 3, full volume from 3 and a pause of one frame at 3.5.
    Audio::BeginRecording();
    source.Play();
    Run(0.5);
    outer.volume = 0.5f;
    Run(0.5);
    source.mute = true;
    Run(0.5);
    source.mute = false;
    source.Pause();
    Run(0.5);
    source.Resume();
    Tweens::Volume(&source, 0, 1).SetEase(Ease::Linear);
    Run(1);
    source.volume = 1;
    Run(0.5);
    source.Pause();
    RunFrames(1);
    source.volume = 0;
    source.Resume();
    Run(0.5);
    const auto recording = Audio::EndRecording();
    EXPECT_NEAR(Peak(*recording, 0.1, 0.5), 0.5, 0.02);
    // The outer group acts through the inner one: 0.5 * 0.5 = 0.25.
    EXPECT_NEAR(Peak(*recording, 0.6, 1), 0.25, 0.02);
    EXPECT_LT(Peak(*recording, 1.1, 1.5), Silence);
    EXPECT_LT(Peak(*recording, 1.6, 2), Silence);
    // The middle of the fade: 0.5 for the tone, 0.5 for the group and 0.5 for the volume make
    // 0.125.
    EXPECT_NEAR(Peak(*recording, 2.49, 2.51), 0.125, 0.02);
    // Resumed at 3.5 + 1/60 = 3.517 s. From its first moment there, the sound must have the volume
    // that was set during the pause.
    EXPECT_LT(Peak(*recording, 3.52, 4), Silence) << "turned down while paused";
}

TEST_F(AudioSourceTest, PausesAndStopsWithoutClicks) {
    const auto clip = Tone(5, 470);
    AudioSource& source = Source(*clip);
    Audio::BeginRecording();
    source.Play();
    Run(0.2);
    source.Pause();
    Run(0.2);
    source.Resume();
    Run(0.2);
    source.Stop();
    Run(0.2);
    const auto recording = Audio::EndRecording();
    // Starts 0.02 s after the pause and the stop, which leaves room for a short fade.
    for (const double from : {0.22, 0.62}) EXPECT_LT(Peak(*recording, from, from + 0.18), Silence);
    EXPECT_GT(Peak(*recording, 0.45, 0.6), 0.4);
    int steepest = 0;
    const std::span<const int16_t> samples = recording->Samples();
    // Compares with two samples earlier, the previous one of the same channel. An abrupt cut could
    // jump by up to 16384, far more than neighbouring samples of this tone differ.
    for (size_t i = 2; i < samples.size(); ++i) steepest = std::max(steepest, std::abs(samples[i] - samples[i - 2]));
    EXPECT_LT(steepest, 1100) << "as steep as the tone itself";
}

TEST_F(AudioSourceTest, PausedSoundIsSilentEvenIfItsClipIsUnloaded) {
    auto clip = Tone(5);
    AudioSource& source = Source(*clip);
    Audio::BeginRecording();
    source.Play();
    Run(0.2);
    source.Pause();
    // The source still points to the clip here, and frames go on running.
    clip.reset();
    Run(0.2);
    EXPECT_LT(Peak(*Audio::EndRecording(), 0.25, 0.4), Silence);
}

TEST_F(AudioSourceTest, PlaysMostImportantAndLoudestSourcesIfThereAreTooMany) {
    const auto clip = Tone(10), other = Tone(10, 960);
    AudioGroup muted;
    muted.mute = true;
    std::vector<AudioSource*> crowd;
    for (int i = 0; i < 40; ++i) {
        crowd.push_back(&Source(*clip));
        // Far below one step of a sample even for all 40 together, so a peak in the recording can
        // only come from `important`.
        crowd.back()->volume = 1e-6f;
        crowd.back()->Play();
    }
    AudioSource& important = Source(*other);
    // Lower numbers matter more: with 0 it is heard, and with 255 it gives way to the crowd
    // although it is far louder.
    important.priority = 0;
    Audio::BeginRecording();
    important.Play();
    Run(0.5);
    important.priority = 255;
    Run(0.5);
    important.priority = crowd[0]->priority;
    Run(0.5);
    important.priority = 255;
    // Muting the crowd outweighs its better priority, so the sound returns even at 255.
    for (AudioSource* source : crowd) source->outputGroup = &muted;
    Run(0.5);
    const auto recording = Audio::EndRecording();
    EXPECT_GT(Peak(*recording, 0.1, 0.4), 0.4);
    EXPECT_LT(Peak(*recording, 0.6, 0.9), Silence);
    EXPECT_GT(Peak(*recording, 1.1, 1.4), 0.4) << "as important as the others, but louder";
    EXPECT_GT(Peak(*recording, 1.6, 1.9), 0.4) << "silent sources are the least important";
    // Its time went on during the half second in which it wasn't heard.
    EXPECT_NEAR(important.PlayTime(), 2, 0.05);
}

TEST_F(EngineTest, WaveFilesKeepAllSamples) {
    // Includes both ends of the 16-bit range, and a rate and channel count that the header has to
    // carry.
    const std::string file = AudioClip({1, -2, 32767, -32768}, 2, 8000).ToWave();
    WriteContent("test.wav", file);
    const auto read = AudioClip::FromFile(Folder() / "test.wav");
    EXPECT_THAT(read->Samples(), testing::ElementsAre(1, -2, 32767, -32768));
    EXPECT_EQ(read->Rate(), 8000);
    EXPECT_EQ(read->Channels(), 2);
    const auto* loaded = Resources::Load<AudioClip>("test");
    // The loaded clip must keep its samples although its file is now empty.
    WriteContent("test.wav", "");  // a sound editor that begins to save
    EXPECT_THAT(loaded->Samples(), testing::ElementsAre(1, -2, 32767, -32768));
    // Tries all lengths short of the whole file, from empty through a cut header to one missing
    // byte, and each must be refused.
    for (size_t length = 0; length < file.size(); ++length) {
        WriteContent("cut.wav", file.substr(0, length));
        EXPECT_THROW(AudioClip::FromFile(Folder() / "cut.wav"), FormatError) << length;
    }
}
