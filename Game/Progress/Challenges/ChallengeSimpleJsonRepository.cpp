#include "Game/Progress/Challenges/ChallengeSimpleJsonRepository.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeUserData);
ENGINE_TYPE(ChallengesUserDataCollection);

std::vector<ChallengeSettingId> ChallengeSimpleJsonRepository::ActiveChallenges() const
{
    std::vector<ChallengeSettingId> ids;
    for (const ChallengeUserData& entry : m_Entries)
        ids.push_back(entry.ChallengeId);
    return ids;
}

std::string ChallengeSimpleJsonRepository::GetText(const ChallengeSettingId& challenge) const
{
    const auto entry = std::ranges::find(m_Entries, challenge, &ChallengeUserData::ChallengeId);
    return entry == m_Entries.end() ? std::string() : entry->SerializedData;
}

void ChallengeSimpleJsonRepository::SaveText(const ChallengeSettingId& challenge, std::string text)
{
    const auto entry = std::ranges::find(m_Entries, challenge, &ChallengeUserData::ChallengeId);
    if (entry == m_Entries.end())
        m_Entries.push_back({challenge, std::move(text)});
    else
        entry->SerializedData = std::move(text);
    Save();
}

void ChallengeSimpleJsonRepository::DeleteData(const ChallengeSettingId& challenge)
{
    if (std::erase_if(m_Entries, [&](const ChallengeUserData& entry) { return entry.ChallengeId == challenge; }))
        Save();
}

/// A second entry for a challenge would be a second run, and paid a second time.
void ChallengeSimpleJsonRepository::OnLoadSuccessful(ChallengesUserDataCollection loaded)
{
    m_Entries.clear();
    for (ChallengeUserData& entry : loaded.ActiveChallenges)
        if (std::ranges::find(m_Entries, entry.ChallengeId, &ChallengeUserData::ChallengeId) == m_Entries.end())
            m_Entries.push_back(std::move(entry));
}

}
