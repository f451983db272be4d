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

    void Save();
    void Load();
    Engine::Task<> SaveAsync();
    Engine::Task<> LoadAsync();
    /// For saving all objects: whether this one has a state that belongs into the store. One that was never asked to
    /// take its record has only defaults, so that record is checked and stored again as it is.
    bool PrepareToSave();

    /// For tools: what would be saved, empty for nothing; and a state in place of the loaded one.
    virtual std::any GetState() = 0;
    virtual void OverrideState(std::any newState) = 0;

private:
    virtual std::optional<std::string> AskForState() = 0;
    /// False when the text holds no record; throws when it does not fit.
    virtual bool HandOver(const std::string& text) = 0;
    virtual void GiveUp() = 0;
    /// Reads it without handing it over; throws when it does not fit.
    virtual void Check(const std::string& text) const = 0;
    virtual PersistentDataDestination Destination() const = 0;

    /// Looks at the keys. True when there is a record to be read under the object's own.
    bool BeginLoad();
    /// False when the text holds no record.
    bool Take(const std::string& text);
    void Refuse(const std::string& text, const std::exception& error);
    void KeepUnseenRecord();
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
    bool m_IsUnseenKept = false;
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
    std::optional<std::string> AskForState() override
    {
        const std::optional<T> state = m_Object.OnSave();
        if (!state)
            return {};
        return StateToText(&*state, Engine::ValueTypeOf<T>());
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
    void Check(const std::string& text) const override
    {
        T state{};
        StateFromText(text, &state, Engine::ValueTypeOf<T>());
    }
    PersistentDataDestination Destination() const override { return DestinationOf<T>(); }

    IPersistentDataObject<T>& m_Object;
};

}
