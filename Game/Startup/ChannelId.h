#pragma once

#include "Packages/Messages/MessageChannel.h"

namespace Vardun
{

struct AppUpdate;

/// Every channel on which the game's areas talk to each other, and what its messages carry.
struct ChannelId
{
    /// The running version is not the one that ran last.
    static inline const Orlamet::MessageChannel<AppUpdate> APP_VERSION_UPDATED{"APP_VERSION_UPDATED"};
};

}
