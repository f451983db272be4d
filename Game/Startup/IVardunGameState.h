#pragma once

namespace Vardun
{

/// Where the game is between its start and its end.
class IVardunGameState
{
public:
    virtual ~IVardunGameState() = default;

    /// False during the start, and while the application is in the background.
    virtual bool GameRunning() const = 0;
};

}
