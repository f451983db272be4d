#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Content/Asset.h"
#include "Packages/Persistence/GameStore.h"
#include "Packages/Persistence/IPersistenceManager.h"

namespace Orlamet
{

/// A settings asset that is a saved object, too. In a context without a persistence manager it reads and writes the
/// store directly. What it saves is play state: mutable members that its file does not describe.
template <class T>
class PersistenceScriptableObjectBase : public Engine::Asset, public virtual IPersistentDataObject<T>
{
public:
    /// The manager of the game comes before the given one.
    void RegisterToManager(IPersistenceManager& manager) override
    {
        m_PersistenceManager = &manager;
        PersistenceManager()->Register(*this);
    }
    /// Does nothing when the record was loaded before.
    void Load() override
    {
        IPersistenceManager* manager = PersistenceManager();
        if (!manager)
            PersistentObjectDefinition<T>(Service(), *this).Load();
        else if (!manager->IsLoaded(*this))
            manager->Load(*this);
    }
    void Save() override
    {
        if (IPersistenceManager* manager = PersistenceManager())
            manager->Save(*this);
        else
            PersistentObjectDefinition<T>(Service(), *this).Save();
    }

    bool HasManager() { return PersistenceManager() != nullptr; }

protected:
    virtual IGameContext& GameContext() = 0;

    IPersistentService& Service() { return StoreOf(GameContext()); }
    IPersistenceManager* PersistenceManager()
    {
        IPersistenceManager* manager = nullptr;
        GameContext().ServiceLocator().Get(manager);
        return manager ? manager : m_PersistenceManager;
    }

private:
    IPersistenceManager* m_PersistenceManager = nullptr;

    BOOST_DESCRIBE_CLASS(PersistenceScriptableObjectBase, (Engine::Asset), (), (), ())
};

}
