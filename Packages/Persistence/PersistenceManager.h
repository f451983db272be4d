#pragma once

#include "Engine/Numbers/OrderedMap.h"
#include "Packages/Persistence/IPersistenceManager.h"

namespace Orlamet
{

class PersistenceManager final : public IPersistenceManager
{
public:
    /// The store must live as long as the manager, and so must the registered objects; components are kept in memory.
    explicit PersistenceManager(IPersistentService& store) : m_Store(store) {}

    bool IsLoaded(const IPersistentObject& object) const override;
    void Load(const IPersistentObject& object) override;
    void Save(const IPersistentObject& object) override;
    Engine::Task<> LoadAsync(const IPersistentObject& object) override;
    Engine::Task<> SaveAsync(const IPersistentObject& object) override;

    void SaveAll() override;
    Engine::Task<> SaveAllAsync() override;
    void LoadAll() override;
    Engine::Task<> LoadAllAsync() override;

    /// By key, for tools that look into records or replace them.
    const auto& ManagedObjects() const { return m_PersistentObjects; }

protected:
    IPersistentService& Store() override { return m_Store; }
    void Add(const IPersistentObject& object, std::unique_ptr<PersistentObjectDefinitionBase> definition) override;

private:
    PersistentObjectDefinitionBase& Find(const IPersistentObject& object, std::string_view attempt) const;

    IPersistentService& m_Store;
    Engine::OrderedMap<std::string, std::unique_ptr<PersistentObjectDefinitionBase>> m_PersistentObjects;
};

}
