/*
 * Does the untyped work behind the templates: a record comes as a bare pointer with its type
 * description. Failures end in the log and a result of false.
 */
#include "Packages/Persistence/PersistentPrefs.h"

#include "Engine/Debug/Logger.h"
#include "Packages/Persistence/Crypto.h"

namespace Orlamet
{

namespace
{

const Engine::Logger& PersistentPrefsLog = Engine::Logger::For("Persistence");

// Only invalid_argument means plain text; other exceptions go on to Read, which keeps the record
// aside.
std::string Unscrambled(const std::string& text, const std::string& key)
try
{
    return Crypto::Decrypt(text, key);
}
catch (const std::invalid_argument&)
{
    return text; // most records are plain
}

}

bool PersistentPrefs::Read(IPersistentService& store, const std::string& key, void* record,
                           const Engine::ValueType& type, const std::function<void()>& take)
{
    if (!store.HasKey(key))
        return false;
    const std::string text = store.GetData(key);
    try
    {
        if (!Engine::Json::ReadValue(Unscrambled(text, key), record, type))
            throw Engine::JsonError("There is no record");
        // Runs inside the try, so a callback that throws also gets the record kept as unreadable.
        take();
        return true;
    }
    catch (const std::exception& error)
    {
        PersistentPrefsLog.Error("Cannot parse from ", key, " (", text.size(), " bytes) Stack : ", error.what());
        // Keeps the text as it was stored, not its unscrambled form.
        store.KeepUnreadable(key, text);
        return false;
    }
}

bool PersistentPrefs::Write(const std::string& key, const std::function<bool()>& save)
{
    try
    {
        return save();
    }
    catch (const std::exception& error)
    {
        PersistentPrefsLog.Error("Cannot parse to ", key, " Stack : ", error.what());
        return false;
    }
}

}
