/*
 * Pays out a league that has finished and shows the place reached in it. Setup looks up the
 * rewards by arena and place, strikes the owed entry, adds the currencies and fills the panel; the
 * fade-out reads that same panel to announce the amounts. Initialize has to come first, because
 * setup calls through m_Owed.
 */
#include "Game/Progress/League/Screens/LeaderboardLeagueEndedPopup.h"

#include "Engine/Objects/Place.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Progress/League/ArenaLeadearboardRewardsConfig.h"
#include "Game/Progress/League/Screens/LeaderboardRewards.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(LeaderboardLeagueEndedPopup);

void LeaderboardLeagueEndedPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Owed);
}

Engine::Task<> LeaderboardLeagueEndedPopup::OnSetupBeforeShow(LeaderboardLeagueEndedScreenData data)
{
    const int place = data.PlayerLeaderboardRank;
    // The arena picks the reward table and the place picks the band in it; the place goes in as a
    // float because bands are measured in floats.
    const GameCurrencyRewards rewards =
        LeaderboardRewards->GetRewards(data.LeaderboardRank).GetRewardsInRange(static_cast<float>(place));
    m_Owed->Strike(LeaderboardFinishedArgs{.PlayerRank = place, .LeaderboardRank = data.LeaderboardRank});
    for (const CurrencyChange& reward : rewards.Rewards)
        reward.Currency->Add(reward.Value);

    RankText->SetText(Orlamet::AddOrdinal(place));
    RewardsPanel->Owner().SetActive(!rewards.Rewards.empty());
    RewardsPanel->Create(rewards.Rewards);
    return {};
}

Engine::Task<> LeaderboardLeagueEndedPopup::OnFadeOut()
{
    // The currency was already added during setup; a message carries the amount shown and the
    // position of its icon, read before the base class starts its fade.
    for (const auto& view : RewardsPanel->Instances())
        Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, view->Reward,
                                   view->RewardIcon->Owner().GetPlace().Position());
    return View::OnFadeOut();
}

}
