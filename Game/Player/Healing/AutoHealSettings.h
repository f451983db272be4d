#pragma once

#include "Engine/Content/Asset.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// A product that heals the army by itself for some time.
class AutoHealSettings : public Engine::Asset
{
public:
    bool Enabled = false;
    Orlamet::SerializableTimeSpan FreeHealPeriod;
    Orlamet::SerializableTimeSpan OfferShowHealTime; // offered when healing would take at least so long

private:
    BOOST_DESCRIBE_CLASS(AutoHealSettings, (Engine::Asset), (Enabled, FreeHealPeriod, OfferShowHealTime), (), ())
};

}
