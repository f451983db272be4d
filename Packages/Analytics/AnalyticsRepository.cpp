/*
 * Keeps one text per event name in a list and saves the whole list after every change. Lookups go
 * through the list one by one.
 */
#include "Packages/Analytics/AnalyticsRepository.h"

#include <algorithm>

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::AnalyticsEventData);
ENGINE_TYPE(Orlamet::AnalyticsData);

namespace Orlamet
{

void AnalyticsRepository::Init(IGameContext& context)
{
    RegisterToManagerOf(context);
    // The flag is set only after loading, so an early Update or Clear cannot save an empty record
    // over the stored one.
    Load();
    m_IsInitialized = true;
}

void AnalyticsRepository::Update(AnalyticsEventData data)
{
    if (!m_IsInitialized)
        return;
    const auto entry = std::ranges::find(m_Data.Data, data.EventName, &AnalyticsEventData::EventName);
    if (entry == m_Data.Data.end())
        m_Data.Data.push_back(std::move(data));
    else
        *entry = std::move(data);
    Save();
}

std::string AnalyticsRepository::Load(std::string_view eventName) const
{
    const auto entry = std::ranges::find(m_Data.Data, eventName, &AnalyticsEventData::EventName);
    return entry == m_Data.Data.end() ? std::string() : entry->JsonData;
}

void AnalyticsRepository::Clear()
{
    if (!m_IsInitialized)
        return;
    m_Data = {};
    Save();
}

}
