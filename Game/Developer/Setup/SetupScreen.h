#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Developer/Setup/PlayerUnitsSetupPanel.h"
#include "Game/Developer/Setup/UnitsPanel.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

struct CombatSetup;

/// Puts any two armies against each other. The player's own is left alone, but the battle is counted like any.
class SetupScreen final : public Orlamet::ScreenView<SetupScreen>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// Nothing happens while a side has no units.
    void StartCombat();

private:
    static Engine::Task<> Fight(CombatSetup setup);

    Engine::Ref<UnitsPanel> m_UnitOrder;
    Engine::Ref<PlayerUnitsSetupPanel> m_PlayerOneSetup;
    Engine::Ref<PlayerUnitsSetupPanel> m_PlayerTwoSetup;

    BOOST_DESCRIBE_CLASS(SetupScreen, (View), (StartCombat), (), (m_UnitOrder, m_PlayerOneSetup, m_PlayerTwoSetup))
};

}
