/*
 * Keeps one record for each active challenge, and some ended ones, and saves after each change.
 * Enter begins or resumes a run in a window, GetText and SaveText read and write its text, and
 * DeleteData moves it to m_Ended, from where Enter can bring it back.
 */
#include "Game/Progress/Challenges/ChallengeSimpleJsonRepository.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Collections/Searches.h"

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
    // Also empty for a run that Enter has just begun.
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

bool ChallengeSimpleJsonRepository::Enter(const ChallengeSettingId& challenge, Engine::DateTime window)
{
    const auto ended = std::ranges::find_if(
        m_Ended, [&](const ChallengeUserData& run) { return run.ChallengeId == challenge && run.Window == window; });
    const auto entry = std::ranges::find(m_Entries, challenge, &ChallengeUserData::ChallengeId);
    if (entry != m_Entries.end())
    {
        // A run of window A that is entered for B moves there with its text, unless B has an ended
        // run of its own.
        if (entry->Window != window && ended != m_Ended.end())
            return false;
        entry->Window = window;
    }
    else if (ended != m_Ended.end())
    {
        // Comes back with its text, so the run goes on from there instead of from nothing.
        m_Entries.push_back(std::move(*ended));
        m_Ended.erase(ended);
    }
    else
        m_Entries.push_back({challenge, "", window});
    Save();
    return true;
}

void ChallengeSimpleJsonRepository::DeleteData(const ChallengeSettingId& challenge)
{
    const auto entry = std::ranges::find(m_Entries, challenge, &ChallengeUserData::ChallengeId);
    if (entry == m_Entries.end())
        return;
    // Has to come before the move below, as it reads the entry's window. It keeps a window that
    // ends twice from taking both kept places: with A and B ended, ending B again leaves A and the
    // new B.
    std::erase_if(m_Ended, [&](const ChallengeUserData& ended) {
        return ended.ChallengeId == challenge && ended.Window == entry->Window;
    });
    Orlamet::KeepLastTwo(m_Ended, std::move(*entry), &ChallengeUserData::ChallengeId);
    m_Entries.erase(entry);
    Save();
}

/// A second entry for a challenge would be a second run, and paid a second time.
void ChallengeSimpleJsonRepository::OnLoadSuccessful(ChallengesUserDataCollection loaded)
{
    m_Ended = std::move(loaded.EndedChallenges);
    m_Entries.clear();
    // The first entry of a challenge wins, and the order stays as saved.
    for (ChallengeUserData& entry : loaded.ActiveChallenges)
        if (std::ranges::find(m_Entries, entry.ChallengeId, &ChallengeUserData::ChallengeId) == m_Entries.end())
            m_Entries.push_back(std::move(entry));
}

}
