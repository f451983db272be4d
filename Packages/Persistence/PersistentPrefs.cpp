#include "Packages/Persistence/PersistentPrefs.h"

#include "Engine/Debug/Logger.h"
#include "Packages/Persistence/Crypto.h"

namespace Orlamet
{

namespace
{

const Engine::Logger& Log = Engine::Logger::For("Persistence");

}

bool PersistentPrefs::Read(IPersistentService& store, const std::string& key, void* record,
                           const Engine::ValueType& type, const std::function<void()>& take)
{
    if (!store.HasKey(key))
        return false;
    const std::string text = store.GetData(key);
    try
    {
        const bool isPlain = text.empty() || text.front() == '{' || text.front() == '[';
        if (!Engine::Json::ReadValue(isPlain ? text : Crypto::Decrypt(text, key), record, type))
            throw Engine::JsonError("There is no record");
        take();
        return true;
    }
    catch (const std::exception& error)
    {
        Log.Error("Cannot parse from ", key, " (", text.size(), " bytes) Stack : ", error.what());
        store.KeepUnreadable(key, text);
        return false;
    }
}

bool PersistentPrefs::Write(const std::string& key, const std::function<void()>& save)
{
    try
    {
        save();
        return true;
    }
    catch (const std::exception& error)
    {
        Log.Error("Cannot parse to ", key, " Stack : ", error.what());
        return false;
    }
}

}
