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

void ChallengeSimpleJsonRepository::Enter(const ChallengeSettingId& challenge, Engine::DateTime window)
{
    const auto ended = std::ranges::find(m_Ended, challenge, &ChallengeUserData::ChallengeId);
    if (ended != m_Ended.end() && ended->Window == window)
        SaveText(challenge, ended->SerializedData);
    else if (GetText(challenge).empty())
        SaveText(challenge, "");
    std::ranges::find(m_Entries, challenge, &ChallengeUserData::ChallengeId)->Window = window;
}

void ChallengeSimpleJsonRepository::DeleteData(const ChallengeSettingId& challenge)
{
    const auto entry = std::ranges::find(m_Entries, challenge, &ChallengeUserData::ChallengeId);
    if (entry == m_Entries.end())
        return;
    std::erase_if(m_Ended, [&](const ChallengeUserData& ended) { return ended.ChallengeId == challenge; });
    m_Ended.push_back(std::move(*entry));
    m_Entries.erase(entry);
    Save();
}

/// A second entry for a challenge would be a second run, and paid a second time.
void ChallengeSimpleJsonRepository::OnLoadSuccessful(ChallengesUserDataCollection loaded)
{
    m_Ended = std::move(loaded.EndedChallenges);
    m_Entries.clear();
    for (ChallengeUserData& entry : loaded.ActiveChallenges)
        if (std::ranges::find(m_Entries, entry.ChallengeId, &ChallengeUserData::ChallengeId) == m_Entries.end())
            m_Entries.push_back(std::move(entry));
}

}
