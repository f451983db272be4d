#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class ArenaHeader;
class IOwedRewardsService;
class IRewardAmount;
class IRewardAmountServiceFactory;
class IVardunConfiguration;
class IVardunRewardService;
class RewardPrefabService;
class UnlocksPanel;

/// The player has come to another arena. A new one shows its chest's contents and the cards that it unlocks; the
/// contents are his when the popup closes.
class NewArenaPopup final : public Orlamet::ScreenView<NewArenaPopup, PlayerMovedArenaArgs>,
                            public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    bool OnCanHideScreen(bool isTopScreen) override;

private:
    using Rewards = std::vector<std::shared_ptr<IRewardAmount>>;

    Engine::Task<> OnSetupBeforeShow(PlayerMovedArenaArgs args) override;
    /// Closing everything above the home screen asks nobody.
    void OnCleanUp() override { ClaimRewards(); }

    void WithParams(const PlayerMovedArenaArgs& args);
    static std::string DescribeMove(const PlayerMovedArenaArgs& args);
    void ClearRewards();
    void SetRewards(Rewards amounts);
    void SetUnlocks(int rank);
    void ClaimRewards();

    Engine::Ref<Engine::Label> m_Title;
    Engine::Ref<ArenaHeader> ArenaDetails;
    Engine::Ref<Engine::SceneObject> RewardPanel; // its parent is shown and hidden
    Engine::Ref<Vardun::UnlocksPanel> UnlocksPanel;
    Engine::Ref<Engine::Label> MoveLabbel;
    Engine::Ref<Engine::SceneObject> NewArenaDecoration;
    const RewardPrefabService* m_RewardPrefabs = nullptr;

    IVardunConfiguration* m_VardunConfig = nullptr;
    IRewardAmountServiceFactory* m_RewardServiceFactory = nullptr;
    IVardunRewardService* m_RewardService = nullptr;
    IOwedRewardsService* m_Owed = nullptr;
    PlayerMovedArenaArgs m_Move;
    Rewards rewards; // not granted yet

    BOOST_DESCRIBE_CLASS(NewArenaPopup, (View), (), (),
                         (m_Title, ArenaDetails, RewardPanel, UnlocksPanel, MoveLabbel, NewArenaDecoration,
                          m_RewardPrefabs))
};

}
