/*
 * Declares the labels and bars that SetStats fills in one go. Nothing of the hero is kept, so the
 * panel has to be given him again once his stats have changed. The class is open to deriving, and
 * the protected labels are within reach of such a class.
 */
#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Bar;
class Label;
}

namespace Vardun
{

class IPlayerHero;

/// The five stats of a hero, each of the most that it can become, and what follows from them.
class HeroStatsPanel : public Engine::Component
{
public:
    Engine::Ref<Engine::Label> AttackText;
    Engine::Ref<Engine::Label> DefenseText;
    Engine::Ref<Engine::Label> LuckText;
    Engine::Ref<Engine::Label> LeadershipText;
    Engine::Ref<Engine::Label> MagicText;

    void SetStats(const IPlayerHero& hero);

protected:
    Engine::Ref<Engine::Label> MaxManaTExt;
    Engine::Ref<Engine::Label> AttackBonusText;
    Engine::Ref<Engine::Label> DefenseBonusText;
    // SetStats does not touch these two; it writes the values into MoraleText and CriticalHitText.
    Engine::Ref<Engine::Label> MoraleLabel; // the captions
    Engine::Ref<Engine::Label> CriticalHitLabel;

private:
    // A bar may be left out, as SetStats checks for it, and its row then shows text only.
    Engine::Ref<Engine::Bar> AttackFill;
    Engine::Ref<Engine::Bar> DefenseFill;
    Engine::Ref<Engine::Bar> LuckFill;
    Engine::Ref<Engine::Bar> LeadershipFill;
    Engine::Ref<Engine::Bar> MagicFill;
    Engine::Ref<Engine::Label> MoraleText;
    Engine::Ref<Engine::Label> CriticalHitText;

    BOOST_DESCRIBE_CLASS(HeroStatsPanel, (Engine::Component),
                         (AttackText, DefenseText, LuckText, LeadershipText, MagicText),
                         (MaxManaTExt, AttackBonusText, DefenseBonusText, MoraleLabel, CriticalHitLabel),
                         (AttackFill, DefenseFill, LuckFill, LeadershipFill, MagicFill, MoraleText, CriticalHitText))
};

}
