/*
 * Answers reads from a list of overrides first and from the wrapped service otherwise.
 */
#include "Game/Core/Saving/OverridablePersistenceService.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(PersistentDataOverride);

const std::string* OverridablePersistenceService::Find(std::string_view key) const
{
    // With duplicate keys the first entry wins. The result is a pointer so that an override with
    // an empty text still differs from no override.
    const auto found = std::ranges::find(m_DataOverride, key, &PersistentDataOverride::PersistenceKey);
    return found == m_DataOverride.end() ? nullptr : &found->Data;
}

std::string OverridablePersistenceService::GetData(std::string_view key) const
{
    const std::string* text = Find(key);
    return text ? *text : m_Service.GetData(key);
}

Engine::Task<std::string> OverridablePersistenceService::GetDataAsync(std::string key) const
{
    const std::string* text = Find(key);
    // The key is moved from only when there is no override, after Find has finished with it.
    co_return text ? *text : co_await m_Service.GetDataAsync(std::move(key));
}

}
