/*
 * Puts a toast with a random phrase under a given root and removes it when its animation ends. The
 * map of showing toasts links each root to its current toast, while the last phrase index is
 * shared by all roots.
 */
#include "game/gui/ToastPool.h"

#include "engine/base/Random.h"
#include "engine/resources/Resources.h"
#include "game/base/Paths.h"

namespace Mirovane {

int ToastPool::NextPhrase() const {
    const int count = static_cast<int>(phrasesPool.size());
    if (latestShowedIndex < 0) return Random::Range(0, count);
    // Draws from one phrase fewer and skips over the latest one. With 5 phrases and 2 as the
    // latest, 0 and 1 stay, while 2 and 3 become 3 and 4. With a single phrase, min holds the
    // index at 0, so it repeats.
    const int index = Random::Range(0, count - 1);
    return index >= latestShowedIndex ? std::min(index + 1, count - 1) : index;
}

void ToastPool::Show(Transform& root) {
    if (phrasesPool.empty()) return;
    // A root has one toast at a time, so a new one replaces the old.
    if (const auto found = showingToasts.find(&root); found != showingToasts.end() && found->second) Destroy(&found->second->Owner());
    Toast* toast = Instantiate(Resources::Load<Toast>(prefabPath), &root);
    showingToasts[&root] = toast;
    latestShowedIndex = NextPhrase();
    toast->SetText(phrasesPool[static_cast<size_t>(latestShowedIndex)]);
    // Erasing the entry makes IsShowing false for this root again.
    toast->Show().Then(Action(this, [this, &root, toast] {
        showingToasts.erase(&root);
        Destroy(&toast->Owner());
    }));
}

void ToastPool::DisposeShowingToasts() {
    for (const auto& [root, toast] : showingToasts)
        if (toast) Destroy(&toast->Owner());
    showingToasts.clear();
}

std::shared_ptr<ToastPool> ToastPoolFactory::Create(ToastType type) {
    // Built on the first call; each pool gets its own copy of its phrases.
    static const std::map<ToastType, std::vector<std::string>> AllPhrases{
        {ToastType::None, {""}},
        {ToastType::Smile, {"Wow!", "Excellent!", "Great!", "Hooray!", "Amazing!"}},
        {ToastType::Joy, {"Great stuff!", "Well done!", "Brilliant!", "Awesome!", "Yahoo!"}},
        {ToastType::Fail, {"Oops!", "Darn!", "Nonsense!", "Failed!"}},
        {ToastType::Anger, {"Oh, no!", "Bad!", "Damn!", "Nonsense!", "Oops!"}},
        {ToastType::GrindIncorrectNegative, {"Don`t cross the line"}},
        {ToastType::ShootPositive, {"Great shot!", "Sniper!", "Perfect hit!"}},
        {ToastType::ShootNeutral, {"Good aim!", "Nice Shot!"}},
        {ToastType::ShootNegative, {"Missed!", "Try to aim!"}},
    };
    const auto phrases = AllPhrases.find(type);
    return phrases == AllPhrases.end() ? nullptr : std::make_shared<ToastPool>(phrases->second, Paths::Toasts::Game);
}

}  // namespace Mirovane
