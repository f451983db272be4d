#pragma once

#include "Game/Startup/Updates/IApplicationUpdateService.h"
#include "Packages/Commands/Command.h"

namespace Vardun
{

class IBattleProgressService;
class IOwedRewardsService;
class IScreenHolderLocator;
class IVardunRewardService;
struct MigrationPopupData;
class UpdateVersionSettings;

/// Greets a player who comes from an older version.
class ProcessUpdateVersionCommand final : public Orlamet::Command
{
public:
    ProcessUpdateVersionCommand(int priority, std::vector<Orlamet::HashString> categories, const AppUpdate& update)
        : Command(priority, std::move(categories)), m_VersionUpdate(update)
    {
    }

    std::string CMDName() const override { return "ProcessUpdateVersionCommand"; }

    /// What a player who comes from that version is told; none when there is nothing to tell.
    static std::optional<MigrationPopupData> MessageFor(std::int32_t fromVersion,
                                                        const UpdateVersionSettings& settings);

private:
    Engine::Task<> OnExecute() override;
    void OnSetContexts(Orlamet::ILocator& locator) override;

    AppUpdate m_VersionUpdate;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    IOwedRewardsService* m_Owed = nullptr;
    IVardunRewardService* m_Rewards = nullptr;
    IBattleProgressService* m_Progress = nullptr;
};

}
