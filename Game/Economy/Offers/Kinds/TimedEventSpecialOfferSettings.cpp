/*
 * Adds offers during a timed event. ShouldAddOffer first checks the part of the event in which
 * additions are allowed, then the event's and the offers' own conditions, then the pause since the
 * last addition and the offers still active. Initialize must come first, as it makes both sets of
 * live conditions.
 */
#include "Game/Economy/Offers/Kinds/TimedEventSpecialOfferSettings.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventSpecialOfferSettings);

void TimedEventSpecialOfferSettings::Initialize(IVardunGameContext& context)
{
    // The setting is dereferenced here and in every later check.
    Orlamet::Guard::ThrowIfNull(m_Setings);
    m_EventConditions = m_Setings->Condition.GetInstance();
    m_EventConditions.SetContexts(context.GeneralLocator());
    m_LiveOfferConditions = m_OfferConditions.GetInstance();
    m_LiveOfferConditions.SetContexts(context.GeneralLocator());
}

bool TimedEventSpecialOfferSettings::ShouldAddOffer(Engine::DateTime now, const SpecialOfferConditionInput& input,
                                                    const OfferList& activeOffers) const
{
    if (!IsInWindow(now) || !m_EventConditions.IsTrue() || !m_LiveOfferConditions.IsTrue())
        return false;
    // The pause is a day shorter than the longest offer: 3 days give 2. Below one day it turns
    // negative and holds nothing back.
    const Engine::TimeSpan pause = LongestOfferTime() - Engine::TimeSpan::FromDays(1);
    auto offers = Definitions() | std::views::transform(&MultipleSpecialOffer::Offers) | std::views::join;
    const auto isActive = [&](const auto& offer) { return FindOffer(activeOffers, offer->Id()) != nullptr; };
    // One active offer of this kind blocks all the others.
    if (offers.empty() || now - input.LastOfferAdded < pause || std::ranges::any_of(offers, isActive))
        return false;
    Orlamet::LogOf<TimedEventSpecialOfferSettings>().Debug(
        Engine::Format("Adding offer for {0} last added {1} max offer days {2}", m_Setings->Name(),
                       input.LastOfferAdded, pause.TotalDays()));
    return true;
}

bool TimedEventSpecialOfferSettings::IsInWindow(Engine::DateTime now) const
{
    const auto [isRunning, start] = m_Setings->Schedule->ShouldRun(*m_Setings, now);
    // Both limits are strict. In a 10-day event with 4 days before the end and 8 after the start,
    // additions are possible after day 6 and before day 8.
    return isRunning && m_Setings->Schedule->GetRemainingTime(*m_Setings, start, now) < OfferAditionBeforeEnd &&
           (!UseTimeAfterStart || now - start < OfferAditionAfterStart);
}

Engine::TimeSpan TimedEventSpecialOfferSettings::LongestOfferTime() const
{
    Engine::TimeSpan longest;
    for (const MultipleSpecialOffer& definition : Definitions())
        for (const auto& offer : definition.Offers)
            longest = std::max(longest, offer->OfferTime.Value());
    return longest;
}

}
