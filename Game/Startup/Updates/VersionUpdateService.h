#pragma once

#include "Game/Startup/Updates/IApplicationUpdateService.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IGameSessionService;

/// Remembers which version ran last, and announces an update to everybody but new players.
class VersionUpdateService final : public Orlamet::PersistentObjectBase<VersionInfoData>,
                                   public IApplicationUpdateService,
                                   public Orlamet::IInitializable<Orlamet::IGameContext>,
                                   public Orlamet::IPrioritizedStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    /// After the game session, whose number it reads.
    int Priority() const override { return -2; }
    void OnStart() override;

    VersionInfoData VersionData() const override { return m_Data.value_or(VersionInfoData()); }

    std::string Key() const override { return "VersionInfo"; }
    void OnLoadSuccessful(VersionInfoData loadedData) override;
    void OnLoadUnSuccessful() override;
    std::optional<VersionInfoData> OnSave() override { return m_Data; }

private:
    IGameSessionService* m_SessionService = nullptr;
    std::optional<VersionInfoData> m_Data; // none before the start
};

}
