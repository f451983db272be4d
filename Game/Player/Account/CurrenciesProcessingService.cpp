/*
 * Listens to the player's currencies and passes each change on as the difference between the old
 * and the new value. Those in GameCurrenciesDefinition become messages, while experience, hero
 * experience and score go to the account or the hero. VisitCurrencies pairs each currency with its
 * handler, and both Initialize and DeInitialize go through it, so that what was added is also what
 * is removed.
 */
#include "Game/Player/Account/CurrenciesProcessingService.h"

#include "Engine/Numbers/Saturation.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Orlamet::Messages;

static int Difference(const Orlamet::ValueChange<int>& change)
{
    // A plain subtraction could overflow: from -2,000,000,000 to 2,000,000,000 is a step of
    // 4,000,000,000, which is held at 2,147,483,647.
    return Engine::SaturatedSubtract(change.To, change.From);
}

template <class Visitor>
void CurrenciesProcessingService::VisitCurrencies(Visitor visit) const
{
    const auto visitIfThere = [&](const GameCurrency* currency, auto function) {
        if (currency) // the game also goes on without one
            visit(*currency, function);
    };
    for (const GameCurrency* currency : m_Currencies->GameCurrenciesDefinition)
        visitIfThere(currency, &CurrenciesProcessingService::CurrencyValueChanged);
    visitIfThere(m_Currencies->Experience, &CurrenciesProcessingService::ExperienceValueChanged);
    visitIfThere(m_Currencies->HeroExperience, &CurrenciesProcessingService::HeroExperienceValueChanged);
    visitIfThere(m_Currencies->Score, &CurrenciesProcessingService::ScoreValueChanged);
}

void CurrenciesProcessingService::Initialize(Orlamet::IGameContext& context)
{
    // Must be set before VisitCurrencies runs, which reads the currencies from here.
    m_Currencies = &SettingsManager::CurrencySettings();
    Orlamet::Require(context.ServiceLocator(), m_PlayerAccount, m_PlayerVardun);
    VisitCurrencies([this](const Currency& currency, auto function) { currency.OnStateChanged.Add(this, function); });
}

void CurrenciesProcessingService::DeInitialize()
{
    VisitCurrencies(
        [this](const Currency& currency, auto function) { currency.OnStateChanged.Remove(this, function); });
}

void CurrenciesProcessingService::CurrencyValueChanged(const Currency& currency, const Change& change)
{
    // The cast holds because VisitCurrencies attaches this handler only to GameCurrency objects.
    const CurrencyChange message{static_cast<const GameCurrency*>(&currency), Difference(change)};
    Messages::Publish(ChannelId::CURRENCY_CHANGE, message);
    // A fall from 100 to 70 gives -30 and goes out on both channels, a rise of 30 only on the
    // first.
    if (message.Value < 0)
        Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, message, glm::vec3(0.0f));
}

void CurrenciesProcessingService::ExperienceValueChanged(const Currency&, const Change& change)
{
    m_PlayerAccount->AddAccountExperience(Difference(change));
}

void CurrenciesProcessingService::HeroExperienceValueChanged(const Currency& currency, const Change& change)
{
    // A gain from 0 to 120 gives the hero 120. After the reset below, a further gain of 30 is
    // again counted from 0.
    m_PlayerVardun->AddHeroExperience(Difference(change));
    currency.Initialize(0); // the hero has it now; a sum of all would be full one day
}

void CurrenciesProcessingService::ScoreValueChanged(const Currency&, const Change& change)
{
    m_PlayerAccount->AddScore(Difference(change));
}

}
