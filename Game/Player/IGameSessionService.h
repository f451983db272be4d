#pragma once

#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// One time of playing, from start to end.
struct GameSession
{
    std::int32_t SessionNumber = 0; // 0 in the very first one
    Orlamet::SerializableDateTime LastSessionEnded;
};

class IGameSessionService : public virtual Orlamet::IService
{
public:
    virtual const GameSession& Session() const = 0;
};

}
