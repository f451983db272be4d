#pragma once

#include "Engine/Animation/Tween.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/Battle/RewardTargets.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Image;
class Label;
}

namespace Orlamet
{
class DynamicMaterial;
}

namespace Vardun
{

class ArmyPanel;
class BattleRewardsPanel;
class FractionBanner;
class GameCurrency;
class HeroHeader;
class HeroLevelDetails;
class IPlayerVardun;

/// How a battle ended: won or lost, against whom, who fell, and what it brings. It grants nothing.
class CombatFinishedPopup final : public Orlamet::ScreenView<CombatFinishedPopup, BattleResult>,
                                  public IInitializableContext,
                                  public IChestRewardsTarget,
                                  public ICurrencyRewardsTarget,
                                  public ICardRewardsTarget
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void SetChestReward(const VardunRewardChest& chest, int rank) override;
    void SetCurrencyRewards(const GameCurrencyRewards& rewards) override;
    void SetCardRewards(const CardRewardAmounts& rewards) override;

private:
    Engine::Task<> OnSetupBeforeShow(BattleResult result) override;
    /// From now on the counters below can be seen.
    Engine::Task<> OnFadeOut() override;
    void OnHide(bool stayOnStack, bool isOnTop) override { m_Silence.Kill(); }

    void SetDetails(const BattleStatistics& statistics);
    void ShowOutcome(bool isWon);
    void ShowLosses(const PlayerResult& own);
    void ShowAdvice(const std::string& advice);
    /// What is worth knowing before the next battle; often nothing.
    std::string AdviceAfter(const BattleResult& result) const;

    Engine::Ref<HeroHeader> PlayerPanel;
    Engine::Ref<Engine::Label> PlayerName;
    Engine::Ref<HeroLevelDetails> PlayerHeroLevelDetails;
    const GameCurrency* HeroExperianceRewardType = nullptr;
    Engine::Ref<HeroHeader> OpponentPanel;
    Engine::Ref<Engine::Label> OpponentName;
    Engine::Ref<ArmyPanel> Loses;
    Engine::Ref<BattleRewardsPanel> Rewards;
    std::vector<Engine::Ref<Engine::SceneObject>> HeaderWin;
    std::vector<Engine::Ref<Engine::SceneObject>> HeaderLose;
    Engine::Ref<Engine::SceneObject> m_Claim; // whoever has won something takes it, all others just go on
    Engine::Ref<Engine::SceneObject> m_Continue;
    std::vector<std::string> ResultSound; // of a win, of a defeat
    std::vector<float> m_ResultSoundTime; // so long they take; then the music of home begins
    Engine::Ref<Engine::SceneObject> m_NoLoses;
    Engine::Ref<Engine::Label> m_Advice;
    Engine::Ref<Engine::SceneObject> m_AdviceSheet;
    Engine::Ref<Engine::Image> m_Ground; // where the battle was fought
    std::vector<Engine::Ref<FractionBanner>> m_Banners;
    Engine::Ref<Orlamet::DynamicMaterial> m_PlayerLook; // the beaten one is grey
    Engine::Ref<Orlamet::DynamicMaterial> m_OpponentLook;

    IPlayerVardun* m_PlayerVardun = nullptr;
    std::int64_t m_ExperienceBefore = 0; // of the hero, when the battle began
    bool isRewarded = false;             // with currencies
    bool m_HasChest = false;
    Engine::Tween m_Silence; // until the music begins

    BOOST_DESCRIBE_CLASS(CombatFinishedPopup, (View), (), (),
                         (PlayerPanel, PlayerName, PlayerHeroLevelDetails, HeroExperianceRewardType, OpponentPanel,
                          OpponentName, Loses, Rewards, HeaderWin, HeaderLose, m_Claim, m_Continue, ResultSound,
                          m_ResultSoundTime, m_NoLoses, m_Advice, m_AdviceSheet, m_Ground, m_Banners, m_PlayerLook,
                          m_OpponentLook))
};

}
