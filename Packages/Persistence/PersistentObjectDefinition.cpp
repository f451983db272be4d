/*
 * Carries the state of one object to and from its store. A load first settles which key has a
 * record: text under the object's own key goes through Take, an old record through
 * TryToLoadOldDataKey, and with neither the object gets its defaults. A text that throws on the
 * way is set aside by Refuse. m_IsKnown links loading with saving: until a load was tried or a
 * save went through, PrepareToSave does not let the object's state replace a stored record.
 */
#include "Packages/Persistence/PersistentObjectDefinition.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Object.h"
#include "Engine/Text/Unicode.h"
#include "Packages/Logging/ClassName.h"
#include "Packages/Persistence/Crypto.h"

namespace Orlamet
{

namespace
{

const Engine::Logger& PersistentObjectDefinitionLog = Engine::Logger::For("Persistence");

}

PersistentObjectDefinitionBase::PersistentObjectDefinitionBase(IPersistentService& service, IPersistentObject& object)
    : m_Service(service), m_Object(object), m_Migration(dynamic_cast<IMigrationPersistentObject*>(&object)),
      m_Component(dynamic_cast<Engine::Object*>(&object))
{
    // The cast gives null for an object that is no Engine::Object. The hold taken here is paired
    // with the release in the destructor.
    if (m_Component)
        m_Component->Hold();
}

PersistentObjectDefinitionBase::~PersistentObjectDefinitionBase()
{
    if (m_Component)
        m_Component->Release();
}

bool PersistentObjectDefinitionBase::PrepareToSave()
try
{
    if (m_IsKnown)
        return true;
    // With nothing stored there is nothing to lose, so a state the object offers may be written. A
    // waiting old record forbids it: once the new key exists, BeginLoad no longer looks at the old
    // one.
    if (!m_Service.HasKey(m_Object.Key()))
        return !HasOldRecord() && AskForState();
    // The flag is set before the attempt, so the record is stored again at most once, even when
    // that attempt throws.
    if (!std::exchange(m_IsUnseenKept, true))
        KeepUnseenRecord();
    return false;
}
catch (const std::exception& error)
{
    PersistentObjectDefinitionLog.Error("Cannot parse to ", m_Object.Key(), " Stack : ", error.what());
    return false;
}

/// A store with a cloud profile sends only what it was given since the start.
void PersistentObjectDefinitionBase::KeepUnseenRecord()
{
    const std::string key = m_Object.Key();
    const std::string text = m_Service.GetData(key);
    if (Engine::Trim(text).empty())
        return m_Service.ReportDamage(key);
    try
    {
        Check(text);
    }
    catch (const std::exception& error)
    {
        PersistentObjectDefinitionLog.Error("Cannot parse from ", key, " Stack : ", error.what());
        return m_Service.ReportDamage(key);
    }
    // Writes the text just as it was read, not a state made from it, so the object is not
    // involved.
    m_Service.SaveData(key, text, Destination());
}

/// A store may leave a deleted key there, with an empty text.
bool PersistentObjectDefinitionBase::HasOldRecord() const
{
    return m_Migration && !m_Service.GetData(m_Migration->MigrationKey()).empty();
}

void PersistentObjectDefinitionBase::Save()
{
    const std::string key = m_Object.Key();
    try
    {
        const std::optional<std::string> state = AskForState();
        if (!state)
            return PersistentObjectDefinitionLog.Error("Trying to save data from ", key, " but got null");
        m_Service.SaveData(key, *state, Destination());
        // Reached only when the store has taken the text. After a failure the object stays
        // unknown, and SaveAll still spares a record it has not loaded.
        m_IsKnown = true;
    }
    catch (const std::exception& error)
    {
        PersistentObjectDefinitionLog.Error("Cannot parse to ", key, " Stack : ", error.what());
    }
}

Engine::Task<> PersistentObjectDefinitionBase::SaveAsync()
{
    const std::string key = m_Object.Key();
    try
    {
        std::optional<std::string> state = AskForState();
        if (state)
        {
            co_await m_Service.SaveDataAsync(key, std::move(*state), Destination());
            // Runs after the await, so this definition must outlive the task.
            m_IsKnown = true;
        }
        else
            PersistentObjectDefinitionLog.Error("Trying to save data from ", key, " but got null");
    }
    catch (const std::exception& error)
    {
        PersistentObjectDefinitionLog.Error("Cannot parse to ", key, " Stack : ", error.what());
    }
}

bool PersistentObjectDefinitionBase::BeginLoad()
{
    // Set before the store is asked: even a load that finds nothing lets SaveAll write the
    // object's state from now on, defaults included.
    m_IsKnown = true;
    if (m_Service.HasKey(m_Object.Key()))
        return m_IsLoaded = true;
    if (HasOldRecord())
        TryToLoadOldDataKey();
    else
        GiveUp();
    return false;
}

void PersistentObjectDefinitionBase::Load()
{
    if (!BeginLoad())
        return;
    // Declared outside the try so that Refuse can have it. It is still empty when the read itself
    // threw, and KeepUnreadable then returns without storing anything.
    std::string text;
    try
    {
        text = m_Service.GetData(m_Object.Key());
        if (!Take(text))
            PersistentObjectDefinitionLog.Error("Trying to load data for ", m_Object.Key(), " but got null");
    }
    catch (const std::exception& error)
    {
        Refuse(text, error);
    }
}

Engine::Task<> PersistentObjectDefinitionBase::LoadAsync()
{
    if (!BeginLoad())
        co_return;
    std::string text;
    try
    {
        text = co_await m_Service.GetDataAsync(m_Object.Key());
        Take(text);
    }
    catch (const std::exception& error)
    {
        Refuse(text, error);
    }
}

bool PersistentObjectDefinitionBase::Take(const std::string& text)
{
    const bool isRecord = HandOver(text);
    // Joined with the old value, so a later load without a record does not take back an earlier
    // success.
    m_IsSuccessfullyLoaded |= isRecord;
    if (isRecord)
        return true;
    m_Service.ReportDamage(m_Object.Key()); // the store knows whether it has emptied the key itself
    GiveUp();
    return false;
}

void PersistentObjectDefinitionBase::Refuse(const std::string& text, const std::exception& error)
{
    PersistentObjectDefinitionLog.Error("Cannot fill data from ", m_Object.Key(), " int OnLoaded(data) method at ",
                                        ClassName(typeid(m_Object)), " Stack : ", error.what());
    // The copy comes first, because the store may replace the record once it hears of the damage,
    // and the defaults from GiveUp may be saved over it.
    m_Service.KeepUnreadable(m_Object.Key(), text);
    m_Service.ReportDamage(m_Object.Key());
    GiveUp();
}

void PersistentObjectDefinitionBase::TryToLoadOldDataKey()
{
    const std::string oldKey = m_Migration->MigrationKey();
    if (!TakeOld(m_Service.GetData(oldKey)))
    {
        PersistentObjectDefinitionLog.Info("Not able to load data for migration of ", ClassName(typeid(m_Object)), " ",
                                           oldKey);
        return GiveUp();
    }
    // From here on the object has its state; only the old record may not go before the new one is there.
    try
    {
        m_Object.Save();
        // A failed save can end without an exception, as Save only logs what it catches. So the
        // new key must be seen in the store before the old record is deleted.
        if (m_Service.HasKey(m_Object.Key()))
            m_Service.Delete(oldKey);
        else
            PersistentObjectDefinitionLog.Error("The record ", oldKey, " stays until ", m_Object.Key(),
                                                " can be saved");
    }
    catch (const std::exception& error)
    {
        PersistentObjectDefinitionLog.Error("Cannot move the record ", oldKey, " to ", m_Object.Key(), ": ",
                                            error.what());
    }
}

/// The oldest records are scrambled under their own key, and have the present form inside.
bool PersistentObjectDefinitionBase::TakeOld(const std::string& text)
{
    try
    {
        // A result of false is final here; only an exception leads on to decrypting.
        return m_Migration->TakeOldRecord(text);
    }
    catch (const std::exception& plainError)
    {
        try
        {
            return HandOver(Crypto::Decrypt(text, m_Migration->MigrationKey()));
        }
        catch (const std::exception& error)
        {
            PersistentObjectDefinitionLog.Info("The record ", m_Migration->MigrationKey(), " is neither plain (",
                                               plainError.what(), ") nor scrambled (", error.what(), ")");
            return false;
        }
    }
}

}
