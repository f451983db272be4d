#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// A kind of chest.
class RewardChest : public Engine::Asset
{
public:
    int Id = 0;

private:
    BOOST_DESCRIBE_CLASS(RewardChest, (Engine::Asset), (Id), (), ())
};

/// A chest with what the game puts into it.
class VardunRewardChest : public Engine::Asset
{
public:
    const RewardChest* Chest = nullptr;

    int Id() const { return Chest ? Chest->Id : 0; }

private:
    BOOST_DESCRIBE_CLASS(VardunRewardChest, (Engine::Asset), (Chest), (), ())
};

}
