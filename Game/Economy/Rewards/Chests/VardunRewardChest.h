#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Time/TimeSpan.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Economy/Rewards/RankRewardsDefinitions.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

/// Wooden, golden, royal: what a chest is called and how it looks.
class RewardChestType : public Engine::Asset
{
public:
    int Value = 0;                        // by which opened chests are counted
    const Engine::Sprite* Icon = nullptr; // closed
    const Engine::Sprite* OpenedGraphic = nullptr;

    /// As the player reads it.
    std::string Name() const { return m_Name.GetTranslation(); }

private:
    Orlamet::LocalizedTermId m_Name;

    BOOST_DESCRIBE_CLASS(RewardChestType, (Engine::Asset), (Value, Icon, OpenedGraphic), (), (m_Name))
};

/// A chest as slots and messages know it.
class RewardChest : public Engine::Asset
{
public:
    int Id = 0;
    const RewardChestType* Type = nullptr;
    const Engine::Sprite* Graphic = nullptr; // its type's when none is named
    Engine::TimeSpan UnlockTime;             // in a slot
    CurrencyChange UnlockCost;               // of the whole wait

    /// In content, "type" names the class.
    static constexpr Engine::StoredName StoredNames[] = {{"Type", "chestType"}};

private:
    void CheckFields() override;

    BOOST_DESCRIBE_CLASS(RewardChest, (Engine::Asset), (Id, Type, Graphic, UnlockTime, UnlockCost), (), ())
};

/// A chest with what the game puts into it.
class VardunRewardChest : public Engine::Asset
{
public:
    const RewardChest* Chest = nullptr;
    const RankRewardsDefinitions* RankRewards = nullptr;

    int Id() const { return Chest ? Chest->Id : 0; }

private:
    void CheckFields() override;

    BOOST_DESCRIBE_CLASS(VardunRewardChest, (Engine::Asset), (Chest, RankRewards), (), ())
};

}
