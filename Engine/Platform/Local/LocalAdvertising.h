#pragma once

#include <functional>
#include <memory>
#include <set>

#include "Engine/Platform/Advertising.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{

// What stands for advertisers on this machine. They need no keys and earn nothing. Both are made with
// `std::make_shared`, because what is on its way keeps them.

class LocalAdNetwork : public AdNetwork, public std::enable_shared_from_this<LocalAdNetwork>
{
public:
    bool HasVideos = true;
    bool HasInterstitials = true;
    std::set<std::string> CappedPlacements;
    /// Shows a picture for a while, and answers whether the player has seen it to its end. Without one he has.
    std::function<Task<bool>(AdKind)> Player;

    // What it was told.
    bool HasConsent = false;
    std::string UserId;

    void SetConsent(bool isGiven) override { HasConsent = isGiven; }
    void SetAdaptersDebug(bool) override {}
    void SetUserId(const std::string& id) override { UserId = id; }
    void Start(const std::string&) override { m_HasStarted = true; }
    void SetPaused(bool) override {}
    bool ValidateIntegration() const override { return m_HasStarted && Player; }

    bool IsReady(AdKind kind) const override;
    bool IsCapped(AdKind, const std::string& placement) const override { return CappedPlacements.contains(placement); }
    void LoadInterstitial() override { m_IsInterstitialLoaded = HasInterstitials; }
    void Show(AdKind kind, const std::string& placement) override { Play(kind, placement).Forget(); }

    /// There are none.
    void LoadBanner(const BannerSize&) override { RefuseBanner().Forget(); }
    void HideBanner() override {}

private:
    Task<> Play(AdKind kind, std::string placement);
    Task<> RefuseBanner();

    bool m_HasStarted = false;
    bool m_IsInterstitialLoaded = false;
};

/// Each errand pays once a day. The account lies in the data folder.
class LocalOfferwall : public Offerwall, public std::enable_shared_from_this<LocalOfferwall>
{
public:
    /// Shows the errands, and ends when the player leaves.
    std::function<Task<>()> Wall;

    // What it was told.
    std::string UserId;
    std::set<std::string> UserTags;

    static std::int64_t Balance();
    static bool IsDoneToday(const std::string& errand);
    /// The player has done it.
    static void Complete(const std::string& errand, int credits);

    void Connect(const std::string&) override { Connecting().Forget(); }
    bool IsConnected() const override { return m_IsConnected; }
    void SetUserId(const std::string& id) override { UserId = id; }
    void AddUserTag(const std::string& tag) override { UserTags.insert(tag); }

    void RequestContent(const std::string&) override { Preparing().Forget(); }
    void ShowContent(const std::string&) override { Showing().Forget(); }
    Task<std::int64_t> AskForBalance() override;
    void Spend(std::int64_t credits) override;

private:
    Task<> Connecting();
    Task<> Preparing();
    Task<> Showing();

    bool m_IsConnected = false;
};

}
