#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Engine
{
class Icon;
class Image;
class Label;
}

namespace Vardun
{

class CardUnitStack;
class IPlayerVardun;

/// A stack as a token on the table. Its count follows the healing.
class HomeArmyToken final : public Engine::Component
{
public:
    /// None takes the token off the table.
    void SetStack(std::shared_ptr<const CardUnitStack> stack);

private:
    void EachFrame() override;
    void ShowCount();

    Engine::Ref<Engine::Image> m_Body;
    Engine::Ref<Engine::Icon> m_Icon;
    Engine::Ref<Engine::Label> m_Count;
    Engine::Colour m_WoundedTint;

    std::shared_ptr<const CardUnitStack> m_Stack;
    std::pair<int, int> m_Shown; // who can fight, and who cannot

    BOOST_DESCRIBE_CLASS(HomeArmyToken, (Engine::Component), (), (), (m_Body, m_Icon, m_Count, m_WoundedTint))
};

/// The army of the chosen hero, around the arena's crest.
class HomeArmy final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

private:
    void OnShow(bool isOnTop) override { ShowArmy(); }
    void OnUpdate(float time, bool isTopScreen) override;
    void ShowArmy();

    std::vector<Engine::Ref<HomeArmyToken>> m_Tokens; // in the order in which they are taken

    IPlayerVardun* m_Heroes = nullptr;
    std::size_t m_StacksShown = 0;

    BOOST_DESCRIBE_CLASS(HomeArmy, (Orlamet::ScreenWidget), (), (), (m_Tokens))
};

}
