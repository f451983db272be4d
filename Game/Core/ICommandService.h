#pragma once

#include "Engine/Types/Type.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Runs the commands of the game (tutorials, popups, offers) when their moment has come.
class ICommandService : public virtual Orlamet::IService
{
public:
    /// The first screen is shown.
    virtual void GameStarted() = 0;
    /// The reward of a finished dungeon or map promotion waits for the player: for the next time he comes home, or
    /// for this moment.
    virtual void ClaimDungeonReward(int dungeonId, bool processNow) = 0;
    virtual void ClaimUnitPromotionReward(int mapPromotionId, bool processNow) = 0;
    /// Another screen is on top.
    virtual void OnScreenChange(const Engine::Type& fromScreen, const Engine::Type& newTopScreen) = 0;
};

}
