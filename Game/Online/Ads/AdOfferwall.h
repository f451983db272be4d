/*
 * Declares what the advertisement service can ask of an offerwall, and an implementation over the
 * platform's wall. The wall is shared and reports through events, while earned credits come from
 * asking for its balance in tasks of the object's own.
 */
#pragma once

#include "Engine/Tasks/TaskScope.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Online/Ads/AdUnits.h"

namespace Vardun
{

class IAdOfferwall : public AdUnit
{
public:
    virtual OfferwallType Type() const = 0;
    virtual void Show() = 0;
    /// Calls back once, when the player has earned something. Nothing happens without a connection.
    virtual void GetOfferwallCredits(CreditsCallback callback) = 0;
    virtual void OnApplicationPause(bool isPaused) = 0;
};

/// The offerwall of the platform. It connects at once, and again on coming back from the background.
class AdOfferwallTapJoy final : public IAdOfferwall
{
public:
    AdOfferwallTapJoy(std::shared_ptr<Engine::Offerwall> wall, std::string key, std::string userId,
                      Engine::Callback<> onConnected);
    ~AdOfferwallTapJoy() override;

    OfferwallType Type() const override { return OfferwallType::TapJoy; }
    bool Connected() const { return m_Wall->IsConnected(); }
    bool IsReady() override { return Connected() && m_HasPlacement; }
    void Show() override;
    void GetOfferwallCredits(CreditsCallback callback) override;
    void OnApplicationPause(bool isPaused) override;

private:
    template <class Visitor>
    void VisitEvents(Visitor visit);
    void Connect();
    void HandleConnected();
    void HandleConnectFailed(int code, const std::string& message);
    void HandleContentReady();
    void RequestContent();
    void HandleRewardRequest(const std::string& id) { m_Wall->CompleteRewardRequest(id); }
    void HandleContentDismissed();
    Engine::Task<> AskForBalance();

    const std::shared_ptr<Engine::Offerwall> m_Wall;
    const std::string m_Key;
    const std::string m_UserId;
    const Engine::Callback<> m_OnConnected;
    // Kept until a question finds credits. A newer request replaces it, and the older caller is
    // then never called.
    CreditsCallback m_GetCreditsAction;
    bool m_HasPlacement = false;
    // Goes up with each payout, so a question can tell after its wait that another one has paid.
    int m_Payments = 0;
    // Declared last and so destroyed first, while the members that its questions read are still
    // there.
    Engine::TaskScope m_Questions;
};

}
