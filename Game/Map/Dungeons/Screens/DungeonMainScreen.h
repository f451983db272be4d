/*
 * Declares the tabbed screen over three panels of dungeons and one of promotions. The one state it
 * keeps is the last class chosen. Tab buttons change it through ShowPanel, and every show applies
 * it again.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class DungeonsPanelWidget;
class MapPromotionsPanelWidget;

/// All dungeons, a tab a class. The last tab lists the promotions of the maps.
class DungeonMainScreen final : public Orlamet::ScreenView<DungeonMainScreen>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    // A value outside the four classes would switch off all panels and leave all buttons usable.
    void ShowPanel(DungeonClass dungeonClass);
    void ShowBronzePanel() { ShowPanel(DungeonClass::Bronze); }
    void ShowSilverPanel() { ShowPanel(DungeonClass::Silver); }
    void ShowGoldPanel() { ShowPanel(DungeonClass::Gold); }
    void ShowPlatinumPanel() { ShowPanel(DungeonClass::Platinum); }

private:
    // Applied at each show, so the panels agree with the remembered class however they were left
    // in the scene.
    void OnShow(bool) override { ShowPanel(m_LastShownPanel); }

    Engine::Ref<DungeonsPanelWidget> m_BronzePanel;
    Engine::Ref<DungeonsPanelWidget> m_SilverPanel;
    Engine::Ref<DungeonsPanelWidget> m_GoldPanel;
    // Its type differs from that of the others, so ShowPanel handles the panels as plain
    // components.
    Engine::Ref<MapPromotionsPanelWidget> m_PlatinumPanel;
    Engine::Ref<Engine::Button> m_BronzeButton;
    Engine::Ref<Engine::Button> m_SilverButton;
    Engine::Ref<Engine::Button> m_GoldButton;
    Engine::Ref<Engine::Button> m_PlatinumButton;

    // The first show opens Bronze. Later ones keep the player's choice for as long as this object
    // lives.
    DungeonClass m_LastShownPanel = DungeonClass::Bronze;

    BOOST_DESCRIBE_CLASS(DungeonMainScreen, (View), (), (),
                         (m_BronzePanel, m_SilverPanel, m_GoldPanel, m_PlatinumPanel, m_BronzeButton, m_SilverButton,
                          m_GoldButton, m_PlatinumButton))
};

}
