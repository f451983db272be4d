#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Packages/Persistence/GameStore.h"
#include "Packages/Persistence/IPersistenceManager.h"

namespace Orlamet
{

/// For components that decide themselves how they are saved: it finds them the game's store and manager.
class PersistentMonoBase : public Engine::Component, public virtual IPersistentObject
{
protected:
    virtual IGameContext& GameContext() = 0;

    IPersistentService& Service() { return StoreOf(GameContext()); }
    /// None in a context without saved records.
    IPersistenceManager* PersistenceManager() { return GameContext().ServiceLocator().Get<IPersistenceManager>(); }
    bool HasManager() { return PersistenceManager() != nullptr; }

private:
    BOOST_DESCRIBE_CLASS(PersistentMonoBase, (Engine::Component), (), (), ())
};

}
