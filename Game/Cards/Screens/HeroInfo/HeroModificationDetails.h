/*
 * Declares the part of the hero popup that displays his progress and reports two wishes: to add a
 * stat point and to raise the rank. It holds no hero, so SetDetails must be called after every
 * change to him. Initialize and DeInitialize come as a pair, since the second removes the
 * subscriptions made by the first.
 */
#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Engine
{
class Icon;
class Label;
class UIPlace;
}

namespace Vardun
{

class FractionHeroHeader;
class HeroLevelDetails;
class HeroLevelUpStatsPanel;
class IConcreteCard;
class IPlayerHero;
class IVardunConfiguration;
class RankStars;
class UnitUpgradePanel;

/// What a hero has become and what the player can make of him: rank, level, stats.
class HeroModificationDetails final : public Engine::Component, public IInitializableContext
{
public:
    Engine::Ref<RankStars> HeroStars;
    Engine::Ref<Engine::UIPlace> LevelRow; // for tutorials to point at
    Engine::Ref<HeroLevelUpStatsPanel> LevelUpStats;
    Engine::Ref<UnitUpgradePanel> UpgradeDetails;
    Engine::Event<int> OnStatAdd;
    Engine::Event<bool> OnUpgradeClicked; // whether it is free

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    void SetDetails(const IPlayerHero& hero);
    // Lets a caller ask for a free upgrade as well; the panel's own button goes through
    // PaidUpgradeClick and sends false. Either way the listener does the upgrading.
    void UpgradeClick(bool freeUpgrade) { OnUpgradeClicked(freeUpgrade); }

private:
    void StatClick(int stat) { OnStatAdd(stat); }
    void PaidUpgradeClick() { UpgradeClick(false); }

    Engine::Ref<FractionHeroHeader> HeroHeader;
    Engine::Ref<HeroLevelDetails> LevelDetails;
    Engine::Ref<Engine::Icon> HeroType;
    Engine::Ref<Engine::Label> MaxLevelIncreaseInfoText;
    Orlamet::LocalizedTermId MaxLevelIncreaseInfoTerm; // {0} is the highest level of the next rank
    IVardunConfiguration* m_Configuration = nullptr;

    BOOST_DESCRIBE_CLASS(HeroModificationDetails, (Engine::Component),
                         (HeroStars, LevelRow, LevelUpStats, UpgradeDetails), (),
                         (HeroHeader, LevelDetails, HeroType, MaxLevelIncreaseInfoText, MaxLevelIncreaseInfoTerm))
};

}
