/*
 * Declares the service that keeps single facts in one record, with a separate list for each of
 * four value types. It owns the storage and a working copy of the record; the overloads pick the
 * list by the type of the value.
 */
#pragma once

#include "Game/Core/Saving/GameStateData.h"
#include "Game/Core/Saving/IGameStateDataService.h"
#include "Packages/Persistence/BasicDataStorage.h"

namespace Vardun
{

class GameStateDataService final : public IGameStateDataService,
                                   public Orlamet::IInitializable<Orlamet::IGameContext>,
                                   public Orlamet::IStarteable
{
public:
    explicit GameStateDataService(std::unique_ptr<Orlamet::BasicDataStorage<GameStateData>> dataStorage)
        : m_DataStorage(std::move(dataStorage))
    {
    }

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override;

    using IGameStateDataService::SetValue;
    /* These overrides would hide the base's overload for `const char*`, hence the
       using-declaration above. Without it a string literal would turn into a bool, since that
       conversion is preferred to building a std::string. */
    void SetValue(std::string_view key, bool value) override;
    void SetValue(std::string_view key, int value) override;
    void SetValue(std::string_view key, std::string value) override;
    void SetValue(std::string_view key, float value) override;
    bool TryGetValue(std::string_view key, bool& value) const override;
    bool TryGetValue(std::string_view key, int& value) const override;
    bool TryGetValue(std::string_view key, std::string& value) const override;
    bool TryGetValue(std::string_view key, float& value) const override;

private:
    template <class T>
    void Set(KeyValuePairLists<T>& values, std::string_view key, T value);

    /* Used without a check from Initialize on, so the constructor must be given a real object. */
    std::unique_ptr<Orlamet::BasicDataStorage<GameStateData>> m_DataStorage;
    /* Empty until OnStart has loaded it. */
    GameStateData m_StateData;
};

}
