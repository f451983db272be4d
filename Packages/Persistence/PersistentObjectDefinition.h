#pragma once

#include <any>

#include "Engine/Tasks/Task.h"
#include "Packages/Persistence/IPersistentObject.h"
#include "Packages/Persistence/IPersistentService.h"

namespace Orlamet
{

/// Binds one saved object to the store, whatever its state is. Neither what is stored nor what the object throws leaves
/// a load or a save: it is logged, and the object takes its default state, or the store keeps what it has.
class PersistentObjectDefinitionBase
{
public:
    PersistentObjectDefinitionBase(IPersistentService& service, IPersistentObject& object);
    PersistentObjectDefinitionBase(const PersistentObjectDefinitionBase&) = delete;
    virtual ~PersistentObjectDefinitionBase();

    /// A load has found the object's key in the store.
    bool IsLoaded() const { return m_IsLoaded; }
    /// The object has taken a loaded state.
    bool IsSuccessfullyLoaded() const { return m_IsSuccessfullyLoaded; }
    /// The store holds a record that the object was never asked to take, because the start broke off before. To save
    /// the object now would replace that record by defaults.
    bool HasUnseenRecord() const;

    void Save();
    void Load();
    Engine::Task<> SaveAsync();
    Engine::Task<> LoadAsync();

    /// For tools: what would be saved, empty for nothing; and a state in place of the loaded one.
    virtual std::any GetState() = 0;
    virtual void OverrideState(std::any newState) = 0;

protected:
    struct StoredState
    {
        std::string Text;
        PersistentDataDestination Destination;
    };

private:
    virtual std::optional<StoredState> AskForState() = 0;
    /// False when the text holds no record; throws when it does not fit.
    virtual bool HandOver(const std::string& text) = 0;
    virtual void GiveUp() = 0;

    /// Looks at the keys. True when there is a record to be read under the object's own.
    bool BeginLoad();
    /// False when the text holds no record.
    bool Take(const std::string& text);
    void Refuse(const std::string& text, const std::exception& error);
    bool HasOldRecord() const;
    void TryToLoadOldDataKey();
    bool TakeOld(const std::string& text);

    IPersistentService& m_Service;
    IPersistentObject& m_Object;
    IMigrationPersistentObject* m_Migration; // none: it never had another key
    Engine::Object* m_Component;             // kept in memory for as long as it may be saved
    bool m_IsLoaded = false;
    bool m_IsSuccessfullyLoaded = false;
    bool m_IsKnown = false; // a load was attempted, or the object has written the record itself
};

template <class T>
class PersistentObjectDefinition final : public PersistentObjectDefinitionBase
{
public:
    PersistentObjectDefinition(IPersistentService& service, IPersistentDataObject<T>& object)
        : PersistentObjectDefinitionBase(service, object), m_Object(object)
    {
    }

    std::any GetState() override
    {
        std::optional<T> state = m_Object.OnSave();
        return state ? std::any(std::move(*state)) : std::any();
    }
    void OverrideState(std::any newState) override { m_Object.OnLoadSuccessful(std::any_cast<T>(std::move(newState))); }

private:
    std::optional<StoredState> AskForState() override
    {
        const std::optional<T> state = m_Object.OnSave();
        if (!state)
            return {};
        return StoredState{StateToText(&*state, Engine::ValueTypeOf<T>()), DestinationOf<T>()};
    }
    bool HandOver(const std::string& text) override
    {
        T state{};
        if (!StateFromText(text, &state, Engine::ValueTypeOf<T>()))
            return false;
        m_Object.OnLoadSuccessful(std::move(state));
        return true;
    }
    void GiveUp() override { m_Object.OnLoadUnSuccessful(); }

    IPersistentDataObject<T>& m_Object;
};

}
