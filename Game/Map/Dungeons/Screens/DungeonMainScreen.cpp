/*
 * Switches the four tabs of the dungeons' screen. The button handlers all end in ShowPanel, which
 * remembers the class and then sets every panel and button to match it.
 */
#include "Game/Map/Dungeons/Screens/DungeonMainScreen.h"

#include "Game/Map/Dungeons/Screens/DungeonPanels.h"

namespace Vardun
{

ENGINE_TYPE(DungeonMainScreen);

void DungeonMainScreen::Initialize(IVardunGameContext&)
{
    m_BronzeButton->OnClick.Add(this, &DungeonMainScreen::ShowBronzePanel);
    m_SilverButton->OnClick.Add(this, &DungeonMainScreen::ShowSilverPanel);
    m_GoldButton->OnClick.Add(this, &DungeonMainScreen::ShowGoldPanel);
    m_PlatinumButton->OnClick.Add(this, &DungeonMainScreen::ShowPlatinumPanel);
}

void DungeonMainScreen::DeInitialize()
{
    // These must be the same pairs of object and method as in Initialize, or a button would keep
    // calling this screen.
    m_BronzeButton->OnClick.Remove(this, &DungeonMainScreen::ShowBronzePanel);
    m_SilverButton->OnClick.Remove(this, &DungeonMainScreen::ShowSilverPanel);
    m_GoldButton->OnClick.Remove(this, &DungeonMainScreen::ShowGoldPanel);
    m_PlatinumButton->OnClick.Remove(this, &DungeonMainScreen::ShowPlatinumPanel);
}

void DungeonMainScreen::ShowPanel(DungeonClass dungeonClass)
{
    // OnShow reads this to bring back the same tab.
    m_LastShownPanel = dungeonClass;
    // For Silver, the silver panel is switched on and its button made unusable, while the other
    // three panels go off and their buttons can be pressed. Setting all four means that the tab
    // shown before need not be known.
    const auto show = [dungeonClass](DungeonClass tab, Engine::Component& panel, Engine::Button& button) {
        panel.Owner().SetActive(tab == dungeonClass);
        button.SetUsable(tab != dungeonClass);
    };
    show(DungeonClass::Bronze, *m_BronzePanel, *m_BronzeButton);
    show(DungeonClass::Silver, *m_SilverPanel, *m_SilverButton);
    show(DungeonClass::Gold, *m_GoldPanel, *m_GoldButton);
    show(DungeonClass::Platinum, *m_PlatinumPanel, *m_PlatinumButton);
}

}
