#pragma once

#include <optional>
#include <string>

#include "Engine/Types/Json.h"
#include "Game/Progress/Challenges/ChallengeSettings.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

/// Where each run keeps a record of its own. Every change is saved at once.
class IChallengeDataRepository
{
public:
    virtual ~IChallengeDataRepository() = default;

    /// None when there is no record, or one that cannot be read.
    template <class T>
    std::optional<T> GetData(const ChallengeSettingId& challenge) const
    {
        try
        {
            return Engine::Json::Read<T>(GetText(challenge));
        }
        catch (const Engine::JsonError& error)
        {
            Orlamet::LogOf<IChallengeDataRepository>().Warn("The record of ", challenge.ToString(),
                                                            " cannot be read: ", error.what());
            return std::nullopt;
        }
    }

    template <class T>
    void SaveData(const ChallengeSettingId& challenge, const T& data)
    {
        SaveText(challenge, Engine::Json::Write(data));
    }

    /// When the run is over. Nothing happens when there is none.
    virtual void DeleteData(const ChallengeSettingId& challenge) = 0;

protected:
    /// Empty when there is none.
    virtual std::string GetText(const ChallengeSettingId& challenge) const = 0;
    virtual void SaveText(const ChallengeSettingId& challenge, std::string text) = 0;
};

}
