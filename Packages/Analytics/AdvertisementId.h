#pragma once

#include <string>

namespace Orlamet
{

/// The id by which advertisers know the device, if it has one and the player has agreed. Otherwise a random one, which
/// from then on stands for it on this device.
std::string AndroidAdvertisementId();

}
