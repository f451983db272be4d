#pragma once

#include <array>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Button;
class Label;
}

namespace Vardun
{

class IPlayerHero;

/// The points that a hero has to spend, and a button for each stat that can still take one.
class StatModificationPanel final : public Engine::Component
{
public:
    Engine::Ref<Engine::Label> StatsToDistribute;
    Engine::Event<int> OnStatAdd; // the number of the stat

    void SetStatAdittion(const IPlayerHero& hero, bool additionAvaliable);

    void Created() override;

private:
    /// In the order of their stats.
    std::array<Engine::Button*, 5> Buttons() const;

    Engine::Ref<Engine::Button> AttackButton;
    Engine::Ref<Engine::Button> DefenseButton;
    Engine::Ref<Engine::Button> LuckButton;
    Engine::Ref<Engine::Button> LeadershipButtonButton;
    Engine::Ref<Engine::Button> MagicButtonButton;
    // Each is on while its button can be used.
    Engine::Ref<Engine::Component> AttackButtonAnimator;
    Engine::Ref<Engine::Component> DefenseButtonAnimator;
    Engine::Ref<Engine::Component> LuckButtonAnimator;
    Engine::Ref<Engine::Component> LeadershipButtonButtonAnimator;
    Engine::Ref<Engine::Component> MagicButtonButtonAnimator;

    BOOST_DESCRIBE_CLASS(StatModificationPanel, (Engine::Component), (StatsToDistribute), (),
                         (AttackButton, DefenseButton, LuckButton, LeadershipButtonButton, MagicButtonButton,
                          AttackButtonAnimator, DefenseButtonAnimator, LuckButtonAnimator,
                          LeadershipButtonButtonAnimator, MagicButtonButtonAnimator))
};

}
