#pragma once

#include "Engine/Types/Json.h"
#include "Packages/Analytics/AnalyticsEventBase.h"
#include "Packages/Analytics/AnalyticsRepository.h"

namespace Orlamet
{

/// Also keeps a record of its own from run to run, under its name.
class AnalyticsEventWithStorageBase : public AnalyticsEventBase
{
public:
    AnalyticsEventWithStorageBase(IAnalyticsEventProvider& provider, IAnalyticsRepository& repository,
                                  std::string eventName, ParameterDefinitions definitions)
        : AnalyticsEventBase(provider, std::move(eventName), std::move(definitions)), m_Repository(repository)
    {
    }

protected:
    /// None when nothing is stored, or nothing that can be read.
    template <class Record>
    std::optional<Record> LoadData() const
    {
        std::optional<Record> record;
        Harmlessly([&] { record = Engine::Json::Read<Record>(m_Repository.Load(EventName())); });
        return record;
    }
    template <class Record>
    void UpdateData(const Record& record)
    {
        m_Repository.Update({EventName(), Engine::Json::Write(record)});
    }
    void ClearData() { m_Repository.Update({EventName(), ""}); }

private:
    IAnalyticsRepository& m_Repository;
};

}
