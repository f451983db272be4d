#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Button;
}

namespace Vardun
{

/// Not in the order of CardType.
enum class CardDetailType
{
    Hero = 0,
    Unit = 1,
    Spell = 2
};

/// A step to a neighbour in a list of cards.
struct NavigateParams
{
    CardDetailType Type = CardDetailType::Hero;
    bool Forward = false;
    int DetailIndex = 0; // where it leads
};

/// The buttons with which a popup walks through the list that it was opened from. At an end of the list one goes.
class CardNavigationPanel final : public Engine::Component
{
public:
    Engine::Event<const NavigateParams&> OnNavigation;

    void SetNavigation(int index, int cardsCount, CardDetailType type);
    /// Hides the buttons.
    void DisableNavigation();

    void ForwardClick() { Step(1); }
    void BackwardsClick() { Step(-1); }

    void Created() override;

private:
    void Step(int way);
    void RefreshButtons();

    Engine::Ref<Engine::Button> ForwardButton;
    Engine::Ref<Engine::Button> BackwardButton;
    CardDetailType m_SelectedType = CardDetailType::Hero;
    int m_DetailIndex = 0;
    int m_ItemCount = 0;

    BOOST_DESCRIBE_CLASS(CardNavigationPanel, (Engine::Component), (), (), (ForwardButton, BackwardButton))
};

}
