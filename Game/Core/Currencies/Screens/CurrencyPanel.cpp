/*
 * Leads a group of counters so that a gain flies to its counter as coins before the number goes
 * up. HandleChange gets the changes from CURRENCY_CHANGE_UI and either starts FlyCoins or passes
 * them on at once. m_Flying counts the running flight tasks; while it is above 0, OnUpdate holds
 * back CatchUp, which would show the gain too early. s_Active lists the panels that are switched
 * on, the latest last, and settles which one gets the coins.
 */
#include "Game/Core/Currencies/Screens/CurrencyPanel.h"

#include <glm/gtc/constants.hpp>

#include "Engine/Animation/Shake.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Content/Content.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(CurrencyPanel);

namespace
{

constexpr int MostCoins = 7;
constexpr float CoinFlightTime = 0.55f;
constexpr float CoinGap = 0.05f;
constexpr float CoinArc = 260.0f;

/// Each coin leaps out to a side of its own before it turns toward the counter.
glm::vec3 CoinAt(const glm::vec3& from, const glm::vec3& to, int number, float share)
{
    // Coin 0 leaps straight up, and each further one is turned by another 2.4 radians, so that
    // neighbours part.
    const float angle = glm::half_pi<float>() + 2.4f * static_cast<float>(number);
    const glm::vec3 turn = from + CoinArc * glm::vec3(std::cos(angle), 0.6f + 0.6f * std::sin(angle), 0.0f);
    // A quadratic Bézier curve with the turn as its control point: at share 0.5 it is a quarter
    // from, half turn and a quarter to.
    return glm::mix(glm::mix(from, turn, share), glm::mix(turn, to, share), share);
}

}

void CurrencyPanel::Created()
{
    if (CurrencuDisplays.empty())
        for (CurrencyDisplay* counter : Owner().GetAllBelow<CurrencyDisplay>(Engine::Search::All))
            CurrencuDisplays.push_back(counter);
    // A led counter no longer catches up in EachFrame; OnUpdate does it instead.
    for (const auto& counter : CurrencuDisplays)
        counter->Lead();
}

void CurrencyPanel::SwitchedOn()
{
    s_Active.push_back(this);
    Orlamet::Messages::Subscribe(ChannelId::CURRENCY_CHANGE_UI, this, &CurrencyPanel::HandleChange);
}

void CurrencyPanel::SwitchedOff()
{
    std::erase(s_Active, this);
    Orlamet::Messages::Unsubscribe(ChannelId::CURRENCY_CHANGE_UI, this, &CurrencyPanel::HandleChange);
    // The flights end here, half-way as they are.
    if (std::exchange(m_Flying, 0) > 0)
    {
        // The coins were made below m_Flights and go with it, so the store of free coins has to be
        // emptied too.
        Engine::Destroy(std::exchange(m_Flights, nullptr).Get());
        m_FreeCoins = {};
    }
}

void CurrencyPanel::OnUpdate(float, bool isTopScreen)
{
    if (isTopScreen && m_Flying == 0)
        for (const auto& counter : CurrencuDisplays)
            counter->CatchUp();
}

CurrencyDisplay* CurrencyPanel::CounterOf(const GameCurrency* currency) const
{
    for (const auto& counter : CurrencuDisplays)
        if (counter->IsWorking() && counter->Stat == currency)
            return counter.Get();
    return nullptr;
}

bool CurrencyPanel::IsGoalOf(const GameCurrency* currency) const
{
    // Goes from the latest panel back, so if two show the same currency, the one switched on last
    // gets the coins.
    for (const auto& panel : s_Active | std::views::reverse)
        if (panel && panel->CounterOf(currency))
            return panel == this;
    return false;
}

void CurrencyPanel::HandleChange(const CurrencyChange& change, const glm::vec3& from)
{
    CurrencyDisplay* counter = CounterOf(change.Currency);
    if (!counter)
        return;
    // A zero position means that there is no place to fly from. Losses, counters without an icon
    // and panels that are not the goal also change the number at once.
    if (from != glm::vec3(0.0f) && change.Value > 0 && counter->StatIcon && IsGoalOf(change.Currency))
        Engine::RunOn(*this, FlyCoins(change, from, *counter));
    else
        counter->ChangeCurrency(change);
}

Engine::Task<> CurrencyPanel::FlyCoins(CurrencyChange change, glm::vec3 from, CurrencyDisplay& counter)
{
    if (!m_Flights)
        m_Flights = &Engine::MakeCopy(*Engine::Content::Template("Templates/Effects/CurrencyFlights"), &Owner());
    m_Flying++;
    // Coin 0 is left to the awaited call below: a gain of 3 sends 3 coins, a gain of 100 sends 7.
    for (int number = 1; number < std::min(change.Value, MostCoins); number++)
        Engine::RunOn(*this, FlyCoin(*change.Currency, from, counter, number));
    co_await FlyCoin(*change.Currency, from, counter, 0);
    // The number goes up when the first coin lands, while others may still be in the air.
    counter.ChangeCurrency(change);
    m_Flying--;
}

Engine::Task<> CurrencyPanel::FlyCoin(const GameCurrency& currency, glm::vec3 from, CurrencyDisplay& counter,
                                      int number)
{
    // Each coin is counted too, since later ones are still on their way when FlyCoins ends.
    m_Flying++;
    co_await Engine::WaitReal(CoinGap * static_cast<float>(number));
    Engine::Image* coin = m_FreeCoins.Take();
    if (!coin)
        coin = Engine::MakeCopy(*m_Flights->Child("Coin"), m_Flights.Get()).Get<Engine::Image>();
    coin->SetPicture(currency.Icon);
    coin->Rect().SetPosition(from);
    coin->Owner().SetActive(true);

    Engine::UIPlace& goal = counter.StatIcon->Rect();
    // The goal is worked out once, at the start of the flight; the coin does not follow an icon
    // that moves.
    const auto corners = goal.WorldCorners();
    const auto fly = [=, to = (corners[0] + corners[2]) * 0.5f](float share) {
        coin->Rect().SetPosition(CoinAt(from, to, number, share));
        coin->Rect().SetLocalScale(0.8f + 0.4f * std::sin(share * glm::pi<float>()));
    };
    co_await Engine::TweenValue(0.0f, 1.0f, CoinFlightTime, fly)
        .SetEase(Engine::Ease::InSine)
        .InRealTime()
        .OwnedBy(*coin);

    coin->Owner().SetActive(false);
    m_FreeCoins.Add(*coin);
    Engine::Sounds::PlayGroup("Coin");
    Engine::PunchScale(goal, 0.12f, 0.15f).InRealTime();
    m_Flying--;
}

}
