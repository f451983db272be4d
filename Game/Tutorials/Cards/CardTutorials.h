#pragma once

#include "Game/Tutorials/Runner/TutorialCommand.h"

namespace Vardun
{

class CardsPlayerHero;
class IPlayerVardun;

/// A lesson on the screen of the cards, to which it leads the player first.
class CardTutorialCommand : public TutorialCommand
{
protected:
    CardTutorialCommand(std::string_view tutorialId, std::string_view leadingStep, TutorialTrigger trigger,
                        bool enableBackNavigationAfterFinish);
};

/// A stack of the reserve goes into a free slot.
class PutUnitInHeroArmyTutorialCommand final : public CardTutorialCommand
{
public:
    PutUnitInHeroArmyTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> OnBeforeStart() override;

    IPlayerVardun* m_Heroes = nullptr;
};

/// A unit's next level is bought; then back to the map.
class UpgradeUnitCardTutorialCommand final : public CardTutorialCommand
{
public:
    UpgradeUnitCardTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// The lessons on the hero begin a frame later, when the screen that has started them stands.
class HeroTutorialCommand : public CardTutorialCommand
{
protected:
    using CardTutorialCommand::CardTutorialCommand;

private:
    Engine::Task<> ProcessTutorial() final;
};

/// What his points can buy. The player spends them by himself.
class LevelUpHeroTutorialCommand final : public HeroTutorialCommand
{
public:
    LevelUpHeroTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// His next rank, for nothing.
class HeroRankUpTutorialCommand final : public HeroTutorialCommand
{
public:
    HeroRankUpTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// Two levels of his second ability, for nothing.
class HeroAbilityRankUpTutorialCommand final : public HeroTutorialCommand
{
public:
    HeroAbilityRankUpTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);

    /// That ability is unlocked and has room for the two levels, and his rank allows them.
    static bool CanBeTaughtOn(const CardsPlayerHero& hero);
};

}
