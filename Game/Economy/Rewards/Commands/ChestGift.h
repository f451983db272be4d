#pragma once

#include <functional>

#include "Engine/Tasks/Task.h"

namespace Orlamet
{
class ILocator;
class IScreenHolder;
}

namespace Vardun
{

class IRewardAmountServiceFactory;
class IVardunConfiguration;
class IVardunRewardService;
class VardunRewardChest;

/// How a command gives a chest that the player gets only once. It cannot announce it: what is announced is shown by
/// another command, which waits for this one.
class ChestGift
{
public:
    void SetContexts(const Orlamet::ILocator& locator);

    /// Gives the contents and calls `mark` in one step, so that no end of the game can part them. Ends when the player
    /// has seen them.
    Engine::Task<> Give(Orlamet::IScreenHolder& screens, const VardunRewardChest& chest, int rank,
                        std::function<void()> mark) const;

private:
    IVardunRewardService* m_RewardService = nullptr;
    IRewardAmountServiceFactory* m_Claims = nullptr;
    IVardunConfiguration* m_VardunConfiguration = nullptr;
};

}
