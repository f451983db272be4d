#pragma once

#include "Game/Core/CommandCategories.h"
#include "Packages/Commands/Command.h"

namespace Vardun
{

class IBattleProgressService;
class IDungeonService;
class IMapService;
class IPlayerVardun;
class IScreenHolderLocator;
class IShopCardOffersService;
class ITutorialManager;
class IVardunUnitCardService;

/// Whether the player was led by today's tutorials from his first step. Profiles of older versions lack the record of
/// the first one, or have it from a repair. All others are left alone: whatever they have not learnt yet will still
/// come.
bool HasBegunIntroduction(const ITutorialManager& tutorials);

/// Brings a saved profile into line with this version of the game, at once and without showing anything.
class ProfileRepairCommand : public Orlamet::Command
{
public:
    ProfileRepairCommand(int priority, const std::vector<CommandCategories>& categories,
                         std::shared_ptr<Orlamet::Condition> condition = nullptr);

    std::string CMDName() const final;

protected:
    virtual void Repair() = 0;

private:
    Engine::Task<> OnExecute() final;
};

/// Who played before today's introduction is let out of it, with the arena and the units that it would have brought
/// him.
class TutorialFallbackCommand final : public ProfileRepairCommand
{
public:
    using ProfileRepairCommand::ProfileRepairCommand;

private:
    // What the caravan gives.
    static constexpr int WOOD_ELF_ID = 11;
    static constexpr int WOOD_ELF_COUNT = 1;
    static constexpr int CENTAUR_ID = 10;
    static constexpr int CENTAUR_COUNT = 1;

    void OnSetContexts(Orlamet::ILocator& locator) override;
    void Repair() override;
    void AddMissingUnits(int unitId, int unitCount);

    IBattleProgressService* m_BattleProgress = nullptr;
    ITutorialManager* m_TutorialManager = nullptr;
    IVardunUnitCardService* m_VardunCardUnitService = nullptr;
    IShopCardOffersService* m_ShopOffers = nullptr; // may be missing
};

/// Who played before today's tutorials is spared those that he has left behind.
class FixTutorialDataForExistingProfileCommand final : public ProfileRepairCommand
{
public:
    using ProfileRepairCommand::ProfileRepairCommand;

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    void Repair() override;
    void SpareWhatIsLeftBehind();
    bool IsWellIntoTheCampaign() const;
    bool KnowsADungeon() const;

    IBattleProgressService* m_BattleProgress = nullptr;
    ITutorialManager* m_TutorialManager = nullptr;
    IDungeonService* m_DungeonService = nullptr;
    IMapService* m_MapService = nullptr;
    IScreenHolderLocator* m_ScreenHolder = nullptr;
};

/// Who played before the heroes had tutorials of their ranks and abilities is spared them.
class VardunNewTutorialMigrationUpdateCommand final : public ProfileRepairCommand
{
public:
    using ProfileRepairCommand::ProfileRepairCommand;

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    void Repair() override;

    ITutorialManager* m_TutorialManager = nullptr;
};

/// Gives the player the dungeons of the maps that he had more than half done before there were any.
class MigrationUpdateCommand final : public ProfileRepairCommand
{
public:
    using ProfileRepairCommand::ProfileRepairCommand;

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    void Repair() override;

    IMapService* m_MapService = nullptr;
    IDungeonService* m_DungeonService = nullptr;
};

/// Takes every hero back to his first statistics, and gives him the points of his levels to spend anew.
class VardunMigrationUpdateCommand final : public ProfileRepairCommand
{
public:
    using ProfileRepairCommand::ProfileRepairCommand;

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    void Repair() override;

    IPlayerVardun* m_PlayerVardun = nullptr;
};

}
