/*
 * Defines two event types that differ in what they carry: a currency with a value, or a failed
 * transaction with its source. Both build on the GameEvent template.
 */
#pragma once

#include "Game/Core/Currencies/GameCurrency.h"
#include "Packages/GameEvents/GameEvent.h"

namespace Vardun
{

// Events about currencies that designers can make as assets.

class CurrencyValueChangedEvent final : public Orlamet::GameEvent<CurrencyValueChangedEvent, CurrencyChange>
{
    BOOST_DESCRIBE_CLASS(CurrencyValueChangedEvent, (Orlamet::GameEventBase), (), (), ())
};

class InsufficientCurrencyEvent final : public Orlamet::GameEvent<InsufficientCurrencyEvent, InsuficcientCurencyArgs>
{
    BOOST_DESCRIBE_CLASS(InsufficientCurrencyEvent, (Orlamet::GameEventBase), (), (), ())
};

}
