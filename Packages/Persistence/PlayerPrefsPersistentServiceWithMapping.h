#pragma once

#include "Packages/Persistence/PlayerPrefsPersistenceService.h"

namespace Orlamet
{

/// Turns a value into the record it is stored as, and back.
template <class TFrom, class TTo>
class IPersistenceMapper
{
public:
    virtual ~IPersistenceMapper() = default;
    virtual TTo Map(const TFrom& from) const = 0;
    virtual TFrom Map(const TTo& to) const = 0;
};

/// The device store for values that are no records themselves.
class PlayerPrefsPersistentServiceWithMapping : public PlayerPrefsPersistenceService
{
public:
    template <class TFrom, class TTo>
    void SaveDataWithMapper(std::string_view key, const TFrom& data, const IPersistenceMapper<TFrom, TTo>& mapper)
    {
        SaveData(key, mapper.Map(data));
    }
    template <class TFrom, class TTo>
    std::optional<TFrom> GetWithMapper(std::string_view key, const IPersistenceMapper<TFrom, TTo>& mapper) const
    {
        const std::optional<TTo> stored = GetData<TTo>(key);
        return stored ? std::optional<TFrom>(mapper.Map(*stored)) : std::nullopt;
    }
};

}
