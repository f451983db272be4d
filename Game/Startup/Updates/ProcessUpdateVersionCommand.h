#pragma once

#include "Game/Core/AppUpdate.h"
#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Economy/Rewards/Commands/ChestGift.h"
#include "Game/Startup/Updates/MigrationGenericPopup.h"

namespace Vardun
{

class IBattleProgressService;
class IOwedRewardsService;
class UpdateVersionSettings;

/// Greets a player who comes from an older version, and gives him what there is for him.
class ProcessUpdateVersionCommand final : public ShowScreenCommand<MigrationGenericPopup>
{
public:
    ProcessUpdateVersionCommand(int priority, const std::vector<CommandCategories>& categories,
                                std::shared_ptr<Orlamet::Condition> condition, const AppUpdate& update)
        : ShowScreenCommand(priority, categories, std::move(condition)), m_VersionUpdate(update)
    {
    }

    std::string CMDName() const override { return "ProcessUpdateVersionCommand"; }

    /// What a player who comes from that version is told; none when there is nothing to tell.
    static std::optional<MigrationPopupData> MessageFor(std::int32_t fromVersion,
                                                        const UpdateVersionSettings& settings);

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;

    AppUpdate m_VersionUpdate;
    ChestGift m_Gift;
    IOwedRewardsService* m_Owed = nullptr;
    IBattleProgressService* m_Progress = nullptr;
};

}
