#pragma once

#include <memory>

#include "Packages/Persistence/PersistentObjectDefinition.h"

namespace Orlamet
{

/// Through it every saved object of the game reaches the store: registered once, then loaded and saved one by one or
/// all together. To register a key twice, or to use one that is not registered, is a programming error:
/// std::invalid_argument.
class IPersistenceManager : public virtual IService
{
public:
    template <class T>
    void Register(IPersistentDataObject<T>& object)
    {
        Add(object, std::make_unique<PersistentObjectDefinition<T>>(Store(), object));
    }

    /// Whether a load has found the object's record.
    virtual bool IsLoaded(const IPersistentObject& object) const = 0;
    virtual void Load(const IPersistentObject& object) = 0;
    virtual void Save(const IPersistentObject& object) = 0;
    virtual Engine::Task<> LoadAsync(const IPersistentObject& object) = 0;
    virtual Engine::Task<> SaveAsync(const IPersistentObject& object) = 0;

    /// In the order of registration. Objects that never got to load their record are not saved over it.
    virtual void SaveAll() = 0;
    virtual Engine::Task<> SaveAllAsync() = 0;
    virtual void LoadAll() = 0;
    virtual Engine::Task<> LoadAllAsync() = 0;

protected:
    virtual IPersistentService& Store() = 0;
    virtual void Add(const IPersistentObject& object, std::unique_ptr<PersistentObjectDefinitionBase> definition) = 0;
};

}
