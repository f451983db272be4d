#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Economy/Offers/Kinds/SpecialOfferSettings.h"

namespace Vardun
{

class TimedEventSetting;

/// The offers of one timed event. They come one at a time while it runs, in a window before its end.
class TimedEventSpecialOfferSettings final : public SpecialOfferSettings<MultipleSpecialOffer>,
                                             public IInitializableContext
{
public:
    Orlamet::SerializableTimeSpan OfferAditionBeforeEnd;
    bool UseTimeAfterStart = false; // then the window also closes so long after the event's start:
    Orlamet::SerializableTimeSpan OfferAditionAfterStart;

    const TimedEventSetting* Event() const { return m_Setings; }
    /// Before it is given to the scheduler.
    void SetSettings(const TimedEventSetting& event) const { m_Setings = &event; }

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    bool ShouldAddOffer(Engine::DateTime now, const SpecialOfferConditionInput& input,
                        const OfferList& activeOffers) const override;
    Engine::DateTime GetFirstOfferAdded(Engine::DateTime now) const override { return now - LongestOfferTime(); }

private:
    bool IsInWindow(Engine::DateTime now) const;
    Engine::TimeSpan LongestOfferTime() const;

    ConditionCollection m_OfferConditions;

    mutable const TimedEventSetting* m_Setings = nullptr;
    ConditionCollection m_LiveOfferConditions;
    ConditionCollection m_EventConditions;

    BOOST_DESCRIBE_CLASS(TimedEventSpecialOfferSettings, (SpecialOfferSettings<MultipleSpecialOffer>),
                         (OfferAditionBeforeEnd, UseTimeAfterStart, OfferAditionAfterStart), (), (m_OfferConditions))
};

}
