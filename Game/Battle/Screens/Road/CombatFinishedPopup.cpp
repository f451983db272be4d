/*
 * Fills the popup after a battle in one pass before it is shown. OnSetupBeforeShow writes both
 * sides, the outcome and the losses from the statistics, then lets the rewards call back into the
 * reward setters, and from what these leave chooses the button and the advice. The noted
 * experience and the two flags carry facts between these steps, so their order matters. The
 * currency counters wait for OnFadeOut, and the music waits for a tween that hiding the popup
 * kills.
 */
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"

#include "Engine/Animation/TweenChain.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/Road/RoadTerms.h"
#include "Game/Battle/Setup/ArenaObject.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/Heroes/HeroLevelDetails.h"
#include "Game/Cards/Screens/Stacks/ArmyPanel.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Views/RewardPanels.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/Screens/FractionBanner.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(CombatFinishedPopup);

void CombatFinishedPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerVardun);
}

Engine::Task<> CombatFinishedPopup::OnSetupBeforeShow(BattleResult result)
{
    // The reward callbacks raise these, so each showing must start from false, or the popup would
    // still know the chest of the battle before.
    isRewarded = m_HasChest = false;
    SetDetails(result.BattleStats);
    Rewards->Clear();
    // Has to follow SetDetails, which notes the old experience, and to precede IsEmpty and
    // AdviceAfter, which read what the callbacks leave.
    result.RewardsObtained.FillRewardsTarget(*this);
    // After a defeat the player gets the plain continue button, whatever the panel holds.
    const bool hasPrize = result.Won() && !Rewards->IsEmpty();
    m_Claim->SetActive(hasPrize);
    m_Continue->SetActive(!hasPrize);
    ShowAdvice(AdviceAfter(result));
    return {};
}

void CombatFinishedPopup::SetDetails(const BattleStatistics& statistics)
{
    const IVardunPlayer& player = *statistics.PlayerOneResult.Player;
    const IPlayerHero& hero = player.PlayerHero();
    // Kept by value, since SetCurrencyRewards compares it with the experience that the roster's
    // hero has by then.
    m_ExperienceBefore = hero.Experience;
    PlayerHeroLevelDetails->SetHero(hero);
    PlayerPanel->SetHero(hero);
    PlayerName->SetText(player.ShownName());
    if (hero.Hero() && hero.Hero()->Fraction)
        for (const auto& banner : m_Banners)
            banner->SetFraction(*hero.Hero()->Fraction);

    const IVardunPlayer& opponent = *statistics.PlayerTwoResult.Player;
    // An id of 0 stands for a side without a hero: its panel is hidden, but its name is still
    // shown.
    OpponentPanel->Owner().SetActive(opponent.PlayerHero().Id() != 0);
    OpponentPanel->SetHero(opponent.PlayerHero());
    OpponentName->SetText(opponent.ShownName());

    m_Ground->SetPicture(statistics.Battle->Setup.EnvironmentSetup->Arena->BattleGround);
    ShowOutcome(statistics.PlayerOneResult.Win);
    ShowLosses(statistics.PlayerOneResult);
}

void CombatFinishedPopup::ShowOutcome(bool isWon)
{
    for (const auto& object : HeaderWin)
        object->SetActive(isWon);
    for (const auto& object : HeaderLose)
        object->SetActive(!isWon);
    // Both looks are set each time, so the grey of an earlier battle does not stay on today's
    // winner.
    m_PlayerLook->SetSaturation(isWon ? 0.0f : -1.0f);
    m_OpponentLook->SetSaturation(isWon ? -1.0f : 0.0f);

    // Index into both sound lists, which need two entries each, as at() throws for a missing one.
    const std::size_t outcome = isWon ? 0 : 1;
    Engine::Sounds::StopMusic();
    Engine::Sounds::Play(ResultSound.at(outcome));
    // Held in a field so that OnHide can kill it: a popup closed before the gap is over no longer
    // starts the music.
    m_Silence = Engine::TweenChain()
                    .Gap(m_ResultSoundTime.at(outcome))
                    .Call({this, [] { Engine::Sounds::PlayMusic("Default"); }})
                    .InRealTime();
}

void CombatFinishedPopup::ShowLosses(const PlayerResult& own)
{
    // Filled with copies, because the result is a parameter of OnSetupBeforeShow and is gone when
    // that returns.
    std::vector<std::shared_ptr<IUnitStack>> losses;
    for (const UnitCombat& stack : own.UnitState)
        if (stack.HasLoos())
            losses.push_back(std::make_shared<UnitCombat>(stack));
    Loses->Create(losses);
    Loses->Owner().SetActive(!losses.empty());
    m_NoLoses->SetActive(losses.empty());
}

void CombatFinishedPopup::ShowAdvice(const std::string& advice)
{
    m_Advice->SetText(advice);
    m_AdviceSheet->SetActive(!advice.empty());
}

std::string CombatFinishedPopup::AdviceAfter(const BattleResult& result) const
{
    namespace Terms = LocalizedTerms::Road;
    // A victory brings advice in one case: it was won in the arena and no chest came with it.
    if (result.Won())
        return m_HasChest || !IsArena(result.Source.get()) ? "" : std::string(Terms::NoFreeSlot);
    std::string advice;
    if (std::ranges::any_of(result.BattleStats.PlayerOneResult.UnitState, &UnitCombat::HasLoos))
        advice = Terms::FallenReturn;
    // With 3 points the plural term is formatted with 3, with 1 the singular, and 0 adds nothing.
    // The line break goes in when the line about the fallen already stands there.
    if (const int points = m_PlayerVardun->PlayerHero()->StatsToDistribute; points > 0)
        advice += (advice.empty() ? "" : "\n") +
                  Engine::Format(points == 1 ? Terms::PointToSpend : Terms::PointsToSpend, points);
    return advice;
}

void CombatFinishedPopup::SetChestReward(const VardunRewardChest& chest, int rank)
{
    m_HasChest = true;
    Rewards->SetChestReward(chest, rank);
}

void CombatFinishedPopup::SetCardRewards(const CardRewardAmounts& rewards)
{
    Rewards->SetCardRewards(rewards);
}

void CombatFinishedPopup::SetCurrencyRewards(const GameCurrencyRewards& rewards)
{
    constexpr float FillTime = 0.6f;
    isRewarded = true;
    const CardsPlayerHero& hero = *m_PlayerVardun->PlayerHero();
    // If 120 was noted and the hero now has 150, the gain is already in; if he still has 120, it
    // is yet to come. The animation is told which.
    const bool isGranted = hero.Experience != m_ExperienceBefore; // the arena pays before it shows, the others after
    // A copy, because the experience may be struck out below and the argument is const.
    GameCurrencyRewards gains = rewards;
    const auto gain = std::ranges::find(gains.Rewards, HeroExperianceRewardType, &CurrencyChange::Currency);
    // If his experience has moved, this battle may have brought him to the top level, so the gain
    // is still animated.
    if (hero.IsMaxLevel() && !isGranted) // he learns nothing more
    {
        PlayerHeroLevelDetails->SetHero(hero);
        std::erase_if(gains.Rewards,
                      [this](const CurrencyChange& change) { return change.Currency == HeroExperianceRewardType; });
    }
    else if (gain != gains.Rewards.end() && gain->Value > 0)
        PlayerHeroLevelDetails->AnimateExperianceGain(hero, gain->Value, FillTime, isGranted);
    Rewards->SetCurrencyRewards(gains);
}

Engine::Task<> CombatFinishedPopup::OnFadeOut()
{
    // SetCurrencyRewards alone raises the flag, so a chest or cards by themselves start no claim
    // here.
    if (isRewarded)
        Rewards->ClaimVisual();
    return View::OnFadeOut();
}

}
