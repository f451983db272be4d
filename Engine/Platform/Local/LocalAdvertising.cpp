/*
 * Plays an advertising network and an offerwall on the machine itself. Their coroutines wait one
 * turn before raising events, so that none comes inside the call that caused it. The offerwall's
 * credits and the errands done today live in a JSON file, which is read anew for each question and
 * written after each change.
 */
#include "Engine/Platform/Local/LocalAdvertising.h"

#include <algorithm>

#include "Engine/Platform/OnlineServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/DateTime.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

constexpr std::string_view AccountFile = "Ads/Offerwall.json";

struct OfferwallAccount
{
    std::int64_t Balance = 0;
    std::int64_t Day = 0; // in ticks
    std::vector<std::string> Done;

    BOOST_DESCRIBE_CLASS(OfferwallAccount, (), (Balance, Day, Done), (), ())
};

/// As of today.
OfferwallAccount ReadAccount()
{
    OfferwallAccount account;
    try
    {
        Json::ReadInto(DataFolder().ReadText(AccountFile).value_or(""), account);
    }
    catch (const JsonError&)
    {
        // Reading may have filled some members before it failed.
        account = {};
    }
    const std::int64_t today = DateTime::Now().Date().Ticks();
    // Puts today in and compares the day that was there: on a new day the errands can be done
    // again, while the balance stays. The file learns of it with the next write.
    if (std::exchange(account.Day, today) != today)
        account.Done.clear();
    account.Balance = std::clamp<std::int64_t>(account.Balance, 0, std::numeric_limits<int>::max());
    return account;
}

bool IsOnline()
{
    return Platform::Current().OnlineServices->IsReachable();
}

}

bool LocalAdNetwork::IsReady(AdKind kind) const
{
    const bool hasOne = kind == AdKind::Rewarded ? HasVideos : HasInterstitials && m_IsInterstitialLoaded;
    return m_HasStarted && hasOne && IsOnline();
}

Task<> LocalAdNetwork::Play(AdKind kind, std::string placement)
{
    // Keeps the network alive until the coroutine ends, even if its other owners let go during a
    // wait.
    const auto self = shared_from_this();
    const bool isRewarded = kind == AdKind::Rewarded;
    co_await NextTurn();
    if (!IsReady(kind))
        co_return isRewarded ? OnRewardedFailed() : OnInterstitialFailed();

    // Used up before any event goes out, so a listener to OnImpression already finds it gone.
    if (!isRewarded)
        m_IsInterstitialLoaded = false;
    OnImpression({.Network = "Local", .AdFormat = isRewarded ? "rewarded" : "interstitial", .Placement = placement});
    // Without a Player the advertisement counts as seen. A rewarded video that was broken off
    // raises no further event.
    const bool isSeen = !Player || co_await Player(kind);
    if (!isRewarded)
        OnInterstitialClosed();
    else if (isSeen)
        OnRewarded();
}

Task<> LocalAdNetwork::RefuseBanner()
{
    const auto self = shared_from_this();
    co_await NextTurn();
    OnBannerFailed();
}

std::int64_t LocalOfferwall::Balance()
{
    return ReadAccount().Balance;
}

bool LocalOfferwall::IsDoneToday(const std::string& errand)
{
    return std::ranges::count(ReadAccount().Done, errand) > 0;
}

void LocalOfferwall::Complete(const std::string& errand, int credits)
{
    if (IsDoneToday(errand))
        return;
    OfferwallAccount account = ReadAccount();
    account.Done.push_back(errand);
    account.Balance += credits;
    DataFolder().Write(AccountFile, Json::Write(account));
}

void LocalOfferwall::Spend(std::int64_t credits)
{
    OfferwallAccount account = ReadAccount();
    // Takes no more than there is: of 10 credits, spending 25 leaves 0, and a negative amount
    // takes nothing.
    account.Balance -= std::clamp<std::int64_t>(credits, 0, account.Balance);
    DataFolder().Write(AccountFile, Json::Write(account));
}

Task<> LocalOfferwall::Connecting()
{
    const auto self = shared_from_this();
    co_await NextTurn();
    m_IsConnected = IsOnline();
    m_IsConnected ? OnConnected() : OnConnectFailed(0, "There is no connection.");
}

Task<> LocalOfferwall::Preparing()
{
    const auto self = shared_from_this();
    co_await NextTurn();
    OnContentReady();
}

Task<> LocalOfferwall::Showing()
{
    const auto self = shared_from_this();
    co_await NextTurn();
    if (Wall)
        co_await Wall();
    OnContentDismissed();
}

Task<std::int64_t> LocalOfferwall::AskForBalance()
{
    // Read before the wait, so what is spent or earned meanwhile does not change the answer.
    const std::int64_t balance = Balance();
    co_await NextTurn();
    co_return balance;
}

}

ENGINE_TYPE(Engine::OfferwallAccount);
