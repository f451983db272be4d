/*
 * Runs the platform's offerwall: it connects, keeps content requested for one placement and pays
 * out what the player has earned. A connection leads to the first content request, and each
 * dismissal to another one and to a question about the balance. All these questions share the one
 * callback that GetOfferwallCredits has stored, and the first to find credits takes it.
 */
#include "Game/Online/Ads/AdOfferwall.h"

#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

constexpr const char* OfferwallPlacement = "DefaultOfferWall";

}

// One list serves both the constructor and the destructor, so no handler can be added here and
// forgotten on removal.
template <class Visitor>
void AdOfferwallTapJoy::VisitEvents(Visitor visit)
{
    visit(m_Wall->OnConnected, &AdOfferwallTapJoy::HandleConnected);
    visit(m_Wall->OnConnectFailed, &AdOfferwallTapJoy::HandleConnectFailed);
    visit(m_Wall->OnContentReady, &AdOfferwallTapJoy::HandleContentReady);
    visit(m_Wall->OnContentDismissed, &AdOfferwallTapJoy::HandleContentDismissed);
    visit(m_Wall->OnRewardRequest, &AdOfferwallTapJoy::HandleRewardRequest);
}

AdOfferwallTapJoy::AdOfferwallTapJoy(std::shared_ptr<Engine::Offerwall> wall, std::string key, std::string userId,
                                     Engine::Callback<> onConnected)
    : m_Wall(std::move(wall)), m_Key(std::move(key)), m_UserId(std::move(userId)), m_OnConnected(std::move(onConnected))
{
    VisitEvents([this](auto& event, auto function) { event.Add(this, function); });
    Connect();
}

AdOfferwallTapJoy::~AdOfferwallTapJoy()
{
    VisitEvents([this](auto& event, auto function) { event.Remove(this, function); });
}

void AdOfferwallTapJoy::Connect()
{
    m_Wall->Connect(m_Key);
    m_Wall->SetUserId(m_UserId);
}

void AdOfferwallTapJoy::OnApplicationPause(bool isPaused)
{
    if (!isPaused && !Connected())
        Connect();
}

void AdOfferwallTapJoy::HandleConnected()
{
    Orlamet::LogOf<AdOfferwallTapJoy>().Info("#### TJ content success");
    m_OnConnected();
    m_HasPlacement = true;
    RequestContent();
}

void AdOfferwallTapJoy::HandleConnectFailed(int code, const std::string& message)
{
    Orlamet::LogOf<AdOfferwallTapJoy>().Info("#### TJ connect failed, code: ", code, ", message: ", message);
}

void AdOfferwallTapJoy::HandleContentReady()
{
    Orlamet::LogOf<AdOfferwallTapJoy>().Info("#### TJ OW content ready");
}

void AdOfferwallTapJoy::RequestContent()
{
    m_Wall->RequestContent(OfferwallPlacement);
}

void AdOfferwallTapJoy::Show()
{
    if (IsReady())
        m_Wall->ShowContent(OfferwallPlacement);
}

void AdOfferwallTapJoy::GetOfferwallCredits(CreditsCallback callback)
{
    if (!Connected())
        return;
    m_GetCreditsAction = std::move(callback);
    m_Questions.Run(AskForBalance());
}

void AdOfferwallTapJoy::HandleContentDismissed()
{
    RequestContent();
    // This pays only if a callback from an earlier GetOfferwallCredits is still stored.
    m_Questions.Run(AskForBalance());
}

/// Several questions may be on their way. Once one has paid, the answers to the others still count what is spent.
Engine::Task<> AdOfferwallTapJoy::AskForBalance()
{
    // Taken before the wait: if it is 0 here and another question pays meanwhile, m_Payments is 1
    // afterwards and this answer is dropped.
    const int payments = m_Payments;
    const std::int64_t credits = co_await m_Wall->AskForBalance();
    if (credits <= 0 || payments != m_Payments || !m_GetCreditsAction)
        co_return; // they stay on the other side until somebody asks
    // The callback is emptied before it runs, so it is called once at most, even when it returns
    // false and nothing is spent.
    if (!std::exchange(m_GetCreditsAction, {})(credits, 0))
        co_return;
    m_Payments++;
    m_Wall->Spend(credits);
}

}
