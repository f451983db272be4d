#pragma once

#include <vector>

#include "Game/Core/Currencies/Screens/CurrencyDisplay.h"
#include "Packages/Pools/FreeCopies.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

/// The counters of a screen. What is published on CURRENCY_CHANGE_UI flies to its counter, which counts when it
/// arrives; every other change is counted once the screen is on top.
class CurrencyPanel final : public Orlamet::ScreenWidget
{
public:
    std::vector<Engine::Ref<CurrencyDisplay>> CurrencuDisplays; // all below it when none are named

private:
    void Created() override;
    void SwitchedOn() override;
    void SwitchedOff() override;
    void OnUpdate(float time, bool isTopScreen) override;

    /// None when the player sees none.
    CurrencyDisplay* CounterOf(const GameCurrency* currency) const;
    /// Of several screens that are seen, the coins fly to the newest that counts them.
    bool IsGoalOf(const GameCurrency* currency) const;
    void HandleChange(const CurrencyChange& change, const glm::vec3& from);
    Engine::Task<> FlyCoins(CurrencyChange change, glm::vec3 from, CurrencyDisplay& counter);
    Engine::Task<> FlyCoin(const GameCurrency& currency, glm::vec3 from, CurrencyDisplay& counter, int number);

    static inline std::vector<Engine::Ref<CurrencyPanel>> s_Active;

    Engine::Ref<Engine::SceneObject> m_Flights;
    Orlamet::FreeCopies<Engine::Image> m_FreeCoins;
    int m_Flying = 0;

    BOOST_DESCRIBE_CLASS(CurrencyPanel, (Orlamet::ScreenWidget), (CurrencuDisplays), (), ())
};

}
