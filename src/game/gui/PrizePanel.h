#pragma once
#include "engine/animation/Animator.h"
#include "engine/resources/Resources.h"
#include "game/GameManager.h"

namespace Mirovane::Gui {

/// Creates a panel that presents a prize in front of every screen. If it can't be loaded, creates an inactive,
/// empty one, which must close itself, since the room behind it waits for that.
template <class Panel, class Prize>
Panel* CreatePrizePanel(const std::string& path, const Prize& prize) {
    Transform* root = &GameManager::Instance()->LateGuiRoot()->GetTransform();
    Panel* original = Resources::Load<Panel>(path);
    if (original && Resources::IsComplete(path) && original->template GetComponent<Animator>()->Controller()) {
        Panel* panel = Instantiate(original, root);
        panel->Initialize(prize);
        return panel;
    }
    SceneObject* empty = SceneObject::Create(path, root);
    empty->SetActive(false);
    return empty->AddComponent<Panel>();
}

}  // namespace Mirovane::Gui
