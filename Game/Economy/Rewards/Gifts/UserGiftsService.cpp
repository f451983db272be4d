/*
 * Redeems coupon codes, each once per saved record. A code is brought into one form and hashed,
 * checked against the claimed digests, then sent to the server chosen at construction; the answer
 * comes back to Give, which rolls the chest, records the digest and publishes the reward.
 */
#include "Game/Economy/Rewards/Gifts/UserGiftsService.h"

#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/Gifts/CouponServers.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(GiftsStatistics);

UserGiftsService::UserGiftsService(const UserGiftsSettings& settings)
{
    // The choice is made once: a URL set later does not change the server.
    if (settings.Url.empty())
        m_Server = std::make_unique<LocalCouponServer>(settings);
    else
        m_Server = std::make_unique<WebCouponServer>(settings);
}

// Defined here because destroying the unique_ptr needs the full ICouponServer, which the header
// only declares.
UserGiftsService::~UserGiftsService() = default;

void UserGiftsService::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_Configuration, m_Rewards, m_Progress);
    RegisterToManagerOf(context);
}

void UserGiftsService::ActivateCoupon(const std::string& code, std::function<void(EGiftResult)> onComplete)
{
    constexpr std::size_t longestCode = 64;
    // Different spellings get one digest: " ab12 " and "AB12" both become "AB12".
    const std::string plain = Engine::ToUpper(Engine::Trim(code));
    if (plain.empty())
        return;
    // Counted in UTF-16 units after trimming: 64 pass, 65 are refused without asking the server.
    if (Engine::ToUtf16(plain).size() > longestCode)
        return onComplete(EGiftResult::InvalidKey);
    const std::string digest = CouponDigest(plain);
    if (Orlamet::Contains(m_Statistics.ClaimedCodes, digest))
        return onComplete(EGiftResult::AlreadyClaimed);
    // The callback may run after this method has returned, so it holds copies. It also uses this,
    // which relies on the server, owned by the service, not answering once it is gone.
    m_Server->Ask(plain, [this, digest, onComplete](std::optional<int> chestId) { onComplete(Give(digest, chestId)); });
}

EGiftResult UserGiftsService::Give(const std::string& digest, std::optional<int> chestId)
{
    // The player may have sent it twice.
    if (Orlamet::Contains(m_Statistics.ClaimedCodes, digest))
        return EGiftResult::AlreadyClaimed;
    // No id and an id without a chest end alike, and neither is recorded, so the code can be tried
    // again.
    const VardunRewardChest* chest = chestId ? m_Configuration->ChestDefinitions()->GetVardunChest(*chestId) : nullptr;
    if (!chest)
        return EGiftResult::InvalidKey;

    RewardAmounts gift = m_Rewards->GetRewards(*chest, m_Progress->MaxArenaReached());
    // The claim is recorded and saved before the reward is published, so a listener that sends the
    // same code again gets AlreadyClaimed.
    m_Statistics.ClaimedCodes.push_back(digest);
    Save();
    Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                               RewardsAcquiredArgs::Create(std::move(gift), RewardSource::Shop, -1, "Player_Gift"));
    return EGiftResult::Success;
}

}
