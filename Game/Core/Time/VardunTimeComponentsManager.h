#pragma once

#include "Packages/Timers/TimersManager.h"

namespace Vardun
{

/// The game's timers: chests, healing, the league … Those of an old version lie under another key.
class VardunTimeComponentsManager final
    : public Orlamet::TimersManager,
      public Orlamet::IMigrationPersistentDataObject<Orlamet::TimeComponentsCollection,
                                                     Orlamet::TimeComponentsCollection>
{
public:
    VardunTimeComponentsManager(Orlamet::ITimeService* timeService, Orlamet::IPersistenceManager* persistenceManager,
                                std::string persistenceKey, std::string migrationKey)
        : TimersManager(timeService, persistenceManager, std::move(persistenceKey)),
          m_OldMigrationDataKey(std::move(migrationKey))
    {
    }

    /// Before the services that have timers.
    int Priority() const override { return 2; }

    std::string MigrationKey() const override { return m_OldMigrationDataKey; }
    void OnMigratedLoaded(Orlamet::TimeComponentsCollection data) override { OnLoadSuccessful(std::move(data)); }

private:
    std::string m_OldMigrationDataKey;
};

}
