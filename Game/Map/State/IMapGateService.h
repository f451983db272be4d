#pragma once

#include <boost/describe/enum.hpp>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

enum class GateKeyType
{
    Progress,
    Treasure
};
BOOST_DESCRIBE_ENUM(GateKeyType, Progress, Treasure)

/// The keys for the gates of the loaded map. Without one, nothing changes.
class IMapGateService : public virtual Orlamet::IService
{
public:
    /// With the new count.
    Engine::Event<int, GateKeyType> OnKeyCountChange;

    /// -1 without a map, and before its first key.
    virtual int GetKeyCount(GateKeyType type) const = 0;
    /// A negative amount takes keys.
    virtual void AddKey(GateKeyType type, int amount) = 0;
    virtual void ResetKeyCounts() = 0;
};

}
