/*
 * Joins an engine component with a saved object that has an old key, and takes both keys from
 * described fields instead of code.
 */
#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{

/// A saved component. Its keys are set in its template; its owner calls `Initialize` and then `Load`.
template <class T>
class MigrationMonoPersistentObject : public Engine::Component,
                                      public PersistentObjectBase<T>,
                                      public IMigrationPersistentDataObject<T, T>
{
public:
    std::string Key() const final { return PersistentDataKey; }
    std::string MigrationKey() const final { return OldMigrationPersistentDataKey; }

    // Without this call Load and Save throw, as they have no manager. PersistenceManager reads the
    // key while registering, so the template must have filled it by then.
    virtual void Initialize(IGameContext& context) { this->RegisterToManagerOf(context); }

private:
    std::string PersistentDataKey;
    std::string OldMigrationPersistentDataKey;

    BOOST_DESCRIBE_CLASS(MigrationMonoPersistentObject, (Engine::Component), (), (),
                         (PersistentDataKey, OldMigrationPersistentDataKey))
};

}
