#pragma once

#include "Packages/Persistence/IPersistentService.h"

namespace Orlamet
{

/// The device's preferences as a store for saved records, without a cloud.
class PlayerPrefsPersistenceService : public IPersistentService
{
public:
    /// It has no state, so one serves all who need no other store.
    static PlayerPrefsPersistenceService& Shared();

    using IPersistentService::GetData;
    using IPersistentService::SaveData;

    bool HasKey(std::string_view key) const override;
    std::string GetData(std::string_view key) const override;
    void SaveData(std::string_view key, std::string_view text, PersistentDataDestination destination) override;
    void Delete(std::string_view key) override;
};

}
