#pragma once

#include "Engine/Storage/Preferences.h"
#include "Engine/Types/Json.h"

namespace Orlamet
{

/// Records in the device's preferences, for what needs neither the cloud nor a manager.
class SimpleJsonLocalStorage
{
public:
    /// Throws Engine::JsonError when there is no such record.
    template <class T>
    static T Get(std::string_view key)
    {
        std::optional<T> record = Engine::Json::Read<T>(Engine::Preferences::GetText(key));
        if (!record)
            throw Engine::JsonError("There is no record");
        return std::move(*record);
    }
    /// None when there is no such record.
    template <class T>
    static std::optional<T> GetOrNull(std::string_view key)
    try
    {
        return Engine::Json::Read<T>(Engine::Preferences::GetText(key));
    }
    catch (const Engine::JsonError&)
    {
        return {};
    }
    template <class T>
    static void Set(std::string_view key, const T& value)
    {
        Engine::Preferences::SetText(key, Engine::Json::Write(value));
    }
    static bool Exists(std::string_view key) { return Engine::Preferences::Has(key); }
    static void Delete(std::string_view key) { Engine::Preferences::Delete(key); }
};

}
