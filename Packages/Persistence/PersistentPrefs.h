#pragma once

#include <functional>

#include "Packages/Persistence/PlayerPrefsPersistenceService.h"

namespace Orlamet
{

/// Single records that no manager knows: in the device's preferences, or in the store that is given. Failures are
/// logged and told by the result.
class PersistentPrefs
{
public:
    /// Whether there was a record and the callback has taken it. What old versions have scrambled is read, too.
    template <class T>
    static bool Load(const std::string& key, const std::function<void(T)>& onLoaded,
                     IPersistentService& store = PlayerPrefsPersistenceService::Shared())
    {
        T record{};
        return Read(store, key, &record, Engine::ValueTypeOf<T>(), [&] { onLoaded(std::move(record)); });
    }
    template <class T>
    static bool Save(const std::string& key, const T& data,
                     IPersistentService& store = PlayerPrefsPersistenceService::Shared())
    {
        return Write(key, [&] {
            store.SaveData(key, data);
            return true;
        });
    }
    /// The same for who has still to make the record, and may find that there is none.
    static bool Write(const std::string& key, const std::function<bool()>& save);

private:
    static bool Read(IPersistentService& store, const std::string& key, void* record, const Engine::ValueType& type,
                     const std::function<void()>& take);
};

}
