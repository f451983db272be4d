/*
 * Shows the player's move to another arena and hands over the rewards of a new one. The setup
 * before showing fills the popup from the message: title, move text, arena header and, for a new
 * arena reached by climbing, the chest's contents and the unlocked cards. The rewards wait in a
 * member until the popup closes or is cleaned up, and are claimed then. Initialize has to run
 * first, as it fetches the services that both halves use.
 */
#include "Game/Progress/Arena/Screens/NewArenaPopup.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Cards/CardUnlocking.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Rewards/RankRewardsDefinitions.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/Views/RewardPrefab.h"
#include "Game/Economy/Rewards/Views/RewardPrefabService.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/Screens/ArenaHeader.h"
#include "Game/Progress/Arena/Screens/UsedCardPrefab.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(NewArenaPopup);

namespace LocalizedTerms
{
inline constexpr LocalizedTerm NewArena("Arena/New");
inline constexpr LocalizedTerm TopOfTheLadder("Arena/Top");
namespace Info
{
inline constexpr LocalizedTerm arena_finished("Info/arena_finished");
}
}

void NewArenaPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_VardunConfig, m_RewardServiceFactory, m_RewardService, m_Owed);
}

Engine::Task<> NewArenaPopup::OnSetupBeforeShow(PlayerMovedArenaArgs args)
{
    WithParams(args);
    return {};
}

void NewArenaPopup::WithParams(const PlayerMovedArenaArgs& args)
{
    // Both conditions count: a move from 5 to 4 brings no rewards even if flagged as new, and
    // neither does a return to a known 6.
    const bool isNew = args.IsNewArena && args.MovedTo > args.Current;
    m_Move = args;
    // What an earlier showing left has to go first, or it would stand beside the new contents.
    UnlocksPanel->Clear();
    ClearRewards();
    m_Title->SetText(args.Finished ? LocalizedTerms::TopOfTheLadder : LocalizedTerms::NewArena);
    const std::string move = DescribeMove(args);
    MoveLabbel->SetText(move);
    MoveLabbel->Owner().SetActive(!move.empty());
    ArenaDetails->SetArena(args.MovedTo);
    NewArenaDecoration->SetActive(isNew && !args.Finished);
    RewardPanel->Parent()->SetActive(isNew);
    if (isNew)
    {
        const VardunRewardChest& chest = *m_VardunConfig->ArenaConfig()->RankRewards->ArenaChest;
        SetRewards(m_RewardService->GetRewards(chest.RankRewards->GetRankRewards(args.MovedTo)));
        SetUnlocks(args.MovedTo);
    }
    // Comes last because only SetUnlocks fills the panel; a rank that unlocks nothing hides it.
    UnlocksPanel->Owner().SetActive(!UnlocksPanel->Instances().empty());
}

std::string NewArenaPopup::DescribeMove(const PlayerMovedArenaArgs& args)
{
    // A drop is tested first, so Finished and IsNewArena are read only for a climb.
    if (args.MovedTo <= args.Current)
        return LocalizedTerms::Info::Arena_Dropped;
    if (args.Finished)
        return LocalizedTerms::Info::arena_finished;
    // The empty text makes WithParams hide the label; the title alone then tells of the new arena.
    if (args.IsNewArena)
        return {};
    return LocalizedTerms::Info::Arena_Raised;
}

void NewArenaPopup::ClearRewards()
{
    rewards.clear();
    for (Engine::SceneObject* view : RewardPanel->Children())
        Engine::Destroy(view);
}

void NewArenaPopup::SetRewards(Rewards amounts)
{
    constexpr glm::vec2 ViewSize{200.0f};
    rewards = std::move(amounts);
    // A reward without a prefab gets no view but stays in the list, so it is claimed all the same.
    for (const std::shared_ptr<IRewardAmount>& reward : rewards)
        if (const RewardPrefab* prefab = m_RewardPrefabs->GetRewardPrefab(*reward))
        {
            RewardPrefab& view = Engine::MakeCopy(*prefab, RewardPanel.Get());
            view.Owner().SetActive(true);
            view.Owner().GetPlace().SetLocalScale(1.0f);
            view.Owner().Get<Engine::UIPlace>()->Resize(ViewSize);
            view.SetReward(*reward);
        }
}

void NewArenaPopup::SetUnlocks(int rank)
{
    const ArenaRankCards* unlocks = m_VardunConfig->ArenaConfig()->UnlockConfig->GetRankUnlocks(rank);
    if (!unlocks)
        return;
    std::vector<Card> cards;
    const auto add = [&](const auto& family) {
        for (const auto* card : family)
            cards.push_back(Card::Of(*card));
    };
    // The panel receives the cards in the order of these calls: units, spells, heroes.
    add(unlocks->UnitCards);
    add(unlocks->SpellCards);
    add(unlocks->HeroCards);
    UnlocksPanel->Create(cards);
}

bool NewArenaPopup::OnCanHideScreen(bool)
{
    ClaimRewards();
    return true;
}

void NewArenaPopup::ClaimRewards()
{
    m_Owed->Strike(m_Move);
    // The exchange empties the list before the claim starts. Hiding and clean-up both come here,
    // and the second of them has nothing left to claim.
    m_RewardServiceFactory->ClaimAll(std::exchange(rewards, {}));
}

}
