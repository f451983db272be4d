#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Map/Dungeons/Screens/DungeonFinishClaimScreen.h"

namespace Vardun
{

class IRewardAmountServiceFactory;
class IVardunConfiguration;
class VardunRewardChest;
struct ChestRewardScreenData;

/// What both finishes share: the player claims, and is given, marked as paid and shown his rewards in one step.
class ClaimFinishCommand : public ShowScreenCommand<DungeonFinishClaimScreen, UnitPromotionScreenData>
{
protected:
    using ShowScreenCommand::ShowScreenCommand;

    void OnSetContexts(Orlamet::ILocator& locator) override;
    /// Ends when he has seen the rewards.
    Engine::Task<> Claim(UnitPromotionScreenData finished);

    virtual ChestRewardScreenData RollRewards() const = 0;
    /// None when the rewards come without one.
    virtual const VardunRewardChest* Chest() const { return nullptr; }
    virtual void MarkClaimed() const = 0;

private:
    IRewardAmountServiceFactory* m_Claims = nullptr;
};

/// A dungeon's boss is beaten. Afterwards the player leaves its map.
class ShowDungeonBossFinish final : public ClaimFinishCommand
{
public:
    ShowDungeonBossFinish(int priority, const std::vector<CommandCategories>& categories,
                          std::shared_ptr<Orlamet::Condition> condition, int dungeonId)
        : ClaimFinishCommand(priority, categories, std::move(condition)), m_DungeonId(dungeonId)
    {
    }

    std::string CMDName() const override { return "ShowDungeonBossFinish"; }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;
    ChestRewardScreenData RollRewards() const override;
    const VardunRewardChest* Chest() const override;
    void MarkClaimed() const override;

    IVardunConfiguration* m_VardunConfiguration = nullptr;
    IDungeonService* m_DungeonService = nullptr;
    int m_DungeonId;
};

/// The fight behind a promotion gate is won.
class UnitPromotionCommand final : public ClaimFinishCommand
{
public:
    UnitPromotionCommand(int priority, const std::vector<CommandCategories>& categories,
                         std::shared_ptr<Orlamet::Condition> condition, int promotionId)
        : ClaimFinishCommand(priority, categories, std::move(condition)), m_MapPromotionID(promotionId)
    {
    }

    std::string CMDName() const override { return "UnitPromotionCommand"; }

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;
    ChestRewardScreenData RollRewards() const override;
    void MarkClaimed() const override;

    IMapPromotionService* m_MapPromotionService = nullptr;
    int m_MapPromotionID;
};

}
