#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"

namespace Vardun
{

/// This device once had a linked profile, to which the player may sign in again.
class HavePreviousSignInInfo final : public ServiceCondition<IFirebaseDBService>
{
public:
    bool IsTrue() override
    {
        const auto& info = Service().GetPreviousProfileInfo();
        return info && info->HasInfo();
    }
};

}
