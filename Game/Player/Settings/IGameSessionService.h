#pragma once

#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// One time of playing, from start to end.
struct GameSession
{
    static constexpr int FreeRefillsPerSession = 3;

    std::int32_t SessionNumber = 0; // 0 in the very first one
    Orlamet::SerializableDateTime LastSessionEnded;
    Orlamet::SerializableDateTime LatestEnd; // of any session: clocks are set back
    Orlamet::SerializableDateTime LastRefill;
    std::int32_t FreeRefils = FreeRefillsPerSession; // the whole army can be healed for nothing so often

    BOOST_DESCRIBE_CLASS(GameSession, (), (SessionNumber, LastSessionEnded, LatestEnd, LastRefill, FreeRefils), (), ())
};

class IGameSessionService : public virtual Orlamet::IService
{
public:
    virtual const GameSession& Session() const = 0;
    /// False when none is left for today.
    virtual bool TryToUseFreeRefill() = 0;
};

}
