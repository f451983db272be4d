#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// Tells the player on the device, while the game is closed, that something is ready.
class ILocalNotificationService : public virtual Orlamet::IService
{
};

/// Nothing keeps the player waiting yet.
class LocalNotificationService final : public ILocalNotificationService
{
};

}
