#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Online/Promotion/VardunRateUsService.h"

namespace Vardun
{

class ShouldShowRateUs final : public ServiceCondition<IVardunRateUsService>
{
public:
    bool IsTrue() override { return Service().ShouldShow() && Service().CooldownExpired(); }
};

/// There is a game to tell of that the player does not have, and has not heard of too often.
class IsCrossPromoAvailable final : public ServiceCondition<IVardunCrossPromoService>
{
public:
    bool IsTrue() override;
};

/// The player has installed the game that he was told of, and has not had his reward.
class IsCrossPromoInstalled final : public ServiceCondition<IVardunCrossPromoService>
{
public:
    bool IsTrue() override;
};

}
