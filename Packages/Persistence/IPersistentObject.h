#pragma once

#include <optional>
#include <string>

#include "Packages/Persistence/StateText.h"

namespace Orlamet
{

class IPersistenceManager;

/// What is saved as one record under a key of its own.
class IPersistentObject
{
public:
    virtual ~IPersistentObject() = default;

    virtual std::string Key() const = 0;
    /// Registers the object and keeps the manager; once, before anything else.
    virtual void RegisterToManager(IPersistenceManager& manager) = 0;
    virtual void Save() = 0;
    /// Ends in one of the callbacks below.
    virtual void Load() = 0;
};

/// Its state is a T: a described record, a number, an enumeration or a text.
template <class T>
class IPersistentDataObject : public virtual IPersistentObject
{
public:
    virtual void OnLoadSuccessful(T loadedData) = 0;
    /// There is nothing usable to load: the object takes its default state.
    virtual void OnLoadUnSuccessful() = 0;
    /// None: there is nothing to store, and what is stored stays.
    virtual std::optional<T> OnSave() = 0;
};

/// What all objects with an older record have in common.
class IMigrationPersistentObject
{
public:
    virtual ~IMigrationPersistentObject() = default;

    virtual std::string MigrationKey() const = 0;
    /// False when the text holds no record; throws when it does not fit.
    virtual bool TakeOldRecord(const std::string& text) = 0;
};

/// Its record once lived under another key, as a TOld. When its own key holds nothing yet, the old record is handed
/// over, saved under the new key and only then deleted. Nothing needs to be done for it but to have this interface.
template <class T, class TOld>
class IMigrationPersistentDataObject : public virtual IPersistentDataObject<T>, public IMigrationPersistentObject
{
public:
    virtual void OnMigratedLoaded(TOld old) = 0;

private:
    bool TakeOldRecord(const std::string& text) final
    {
        TOld old{};
        if (!StateFromText(text, &old, Engine::ValueTypeOf<TOld>()))
            return false;
        OnMigratedLoaded(std::move(old));
        return true;
    }
};

}
