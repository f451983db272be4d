#pragma once

#include <vector>

#include <boost/describe/class.hpp>

#include "Packages/Persistence/IPersistentService.h"

namespace Vardun
{

/// A text that is read in place of what is stored under a key.
struct PersistentDataOverride
{
    std::string PersistenceKey;
    std::string Data;

    BOOST_DESCRIBE_CLASS(PersistentDataOverride, (), (PersistenceKey, Data), (), ())
};

/// Lets developers start the game with records of their choice. Everything written goes to the real store, but an
/// overridden key goes on to read as it did.
class OverridablePersistenceService final : public Orlamet::IPersistentService
{
public:
    OverridablePersistenceService(IPersistentService& service, std::vector<PersistentDataOverride> dataOverride)
        : m_Service(service), m_DataOverride(std::move(dataOverride))
    {
    }

    using IPersistentService::GetData;
    using IPersistentService::SaveData;

    bool HasKey(std::string_view key) const override { return Find(key) || m_Service.HasKey(key); }
    std::string GetData(std::string_view key) const override;
    void SaveData(std::string_view key, std::string_view text, Orlamet::PersistentDataDestination destination) override
    {
        m_Service.SaveData(key, text, destination);
    }
    void Delete(std::string_view key) override { m_Service.Delete(key); }
    void ReportDamage(const std::string& key) override
    {
        if (!Find(key))
            m_Service.ReportDamage(key);
    }

    Engine::Task<std::string> GetDataAsync(std::string key) const override;
    Engine::Task<> SaveDataAsync(std::string key, std::string text,
                                 Orlamet::PersistentDataDestination destination) override
    {
        return m_Service.SaveDataAsync(std::move(key), std::move(text), destination);
    }
    Engine::Task<> DeleteAsync(std::string key) override { return m_Service.DeleteAsync(std::move(key)); }

private:
    const std::string* Find(std::string_view key) const;

    IPersistentService& m_Service;
    std::vector<PersistentDataOverride> m_DataOverride;
};

}
