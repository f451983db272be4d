#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Engine/Tasks/Task.h"
#include "Engine/Types/Json.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{

enum class PersistentDataDestination
{
    Local, // this device only
    Online // the cloud profile, too
};

/// Records go online unless they say otherwise:
///     static constexpr auto PreferredDestination = PersistentDataDestination::Local;
template <class T>
constexpr PersistentDataDestination DestinationOf()
{
    if constexpr (requires { T::PreferredDestination; })
        return T::PreferredDestination;
    else
        return PersistentDataDestination::Online;
}

/// Where saved records live: texts by key. A read gives what was written last, also while an awaited write is under
/// way.
class IPersistentService : public virtual IService
{
public:
    virtual bool HasKey(std::string_view key) const = 0;
    /// Empty when there is none.
    virtual std::string GetData(std::string_view key) const = 0;
    virtual void SaveData(std::string_view key, std::string_view text,
                          PersistentDataDestination destination = PersistentDataDestination::Online) = 0;
    virtual void Delete(std::string_view key) = 0;

    /// The same for stores that may take their time. The task fails when the store does.
    virtual Engine::Task<std::string> GetDataAsync(std::string key) const;
    virtual Engine::Task<> SaveDataAsync(std::string key, std::string text,
                                         PersistentDataDestination destination = PersistentDataDestination::Online);
    virtual Engine::Task<> DeleteAsync(std::string key);

    /// Keeps a text that nobody could read beside its key, on this device, before defaults take its place.
    void KeepUnreadable(const std::string& key, const std::string& text);
    /// The record of a saved object is damaged. A store that has a better state may go back to it.
    virtual void ReportDamage(const std::string& key) {}

    /// A record, none when nothing is stored. Throws Engine::JsonError when the text is no such record.
    template <class T>
    std::optional<T> GetData(std::string_view key) const
    {
        return Engine::Json::Read<T>(GetData(key));
    }
    template <class T>
        requires(!std::convertible_to<const T&, std::string_view>)
    void SaveData(std::string_view key, const T& record)
    {
        SaveData(key, Engine::Json::Write(record), DestinationOf<T>());
    }
};

}
