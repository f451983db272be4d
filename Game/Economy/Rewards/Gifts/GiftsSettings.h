#pragma once

#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

namespace Vardun
{

/// What everybody gets on two days of the year.
class GiftsSettings : public Engine::Asset
{
public:
    const VardunRewardChest* ChristmasChest = nullptr;
    const VardunRewardChest* NewYearChest = nullptr;

private:
    BOOST_DESCRIBE_CLASS(GiftsSettings, (Engine::Asset), (ChristmasChest, NewYearChest), (), ())
};

}
