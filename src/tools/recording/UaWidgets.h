#pragma once
#include "game/ua/UaIndexedColorService.h"
#include "game/ua/UaService.h"
#include "tools/menu/DevContent.h"

/// The widgets that override game settings while recording videos. They are added to the given tab; a negative
/// index means the menu's default tab.
namespace Mirovane::UaWidgets {

using UaMenu::V2::DevContent;

void CreateWidgets(CameraImpl& camera, DevContent& menu, int tabIndex);
void CreateWidgets(ColorsImpl& colors, DevContent& menu, int tabIndex);
void CreateWidgets(UaIndexedColorService& colors, DevContent& menu, int tabIndex);
void CreateWidgets(GuiImpl& gui, DevContent& menu, int tabIndex);
void CreateWidgets(InputImpl& input, DevContent& menu, int tabIndex);
void CreateWidgets(LevelsImpl& levels, DevContent& menu, int tabIndex);
void CreateWidgets(ShootingGalleryImpl& gallery, DevContent& menu, int tabIndex);
void CreateWidgets(JudgesImpl& judges, DevContent& menu, int tabIndex);
void CreateWidgets(AdImpl& ad, DevContent& menu, int tabIndex);
void CreateWidgets(VibrationsImpl& vibrations, DevContent& menu, int tabIndex);
/// Money, keys, and restarting or finishing a level.
void CreateMiscWidgets(DevContent& menu, int tabIndex);

}  // namespace Mirovane::UaWidgets
