/*
 * Keeps a campaign's saved progress in step with its level definitions. The first frame loads the
 * record and adds the levels it lacks; later reads and changes look a level up through
 * GetLevelProgress. SetCampaing has to come before that frame, since the definitions are read
 * there.
 */
#include "Game/Progress/Campaign/CampaingProgress.h"

#include "Game/Progress/Campaign/LevelDefinitions.h"

namespace Vardun
{

ENGINE_TYPE(LevelProgress);
ENGINE_TYPE(ProgressState);
ENGINE_TYPE(CampaingProgress);

void CampaingProgress::FirstFrame()
{
    Load();
    // Ten saved levels against twelve defined brings in the missing ones; no saved level is
    // removed.
    if (m_Progress->Levels.size() != LevelDefinitions->Levels.Collection.size())
        AddMissingLevels();
}

void CampaingProgress::AddMissingLevels()
{
    constexpr int entryLevel = 1;
    // A level already in the record keeps its state, and of the added ones only level 1 starts
    // open.
    for (const ScriptableLevelDefinition* level : LevelDefinitions->Levels.Collection)
        if (!GetLevelProgress(level->LevelId))
            m_Progress->Levels.push_back({level->LevelId, level->LevelId == entryLevel});
}

void CampaingProgress::ClearProgress()
{
    // Creates the record if there is none yet, which AddMissingLevels needs before it can add to
    // it.
    m_Progress.emplace();
    AddMissingLevels();
    Save();
}

void CampaingProgress::Change(int levelId, void (*change)(LevelProgress&))
{
    if (!GetLevelProgress(levelId))
        return;
    // The check above guarantees a record and a match, so the result can be dereferenced. The
    // second search is there because GetLevelProgress gives only a const pointer.
    change(*std::ranges::find(m_Progress->Levels, levelId, &LevelProgress::Id));
    Save();
}

void CampaingProgress::UnlockLevel(int levelId)
{
    Change(levelId, [](LevelProgress& level) { level.Unlocked = true; });
}

void CampaingProgress::CompleteLevel(int levelId)
{
    // Adds 1, or 0 at the largest int, so the count cannot overflow.
    Change(levelId, [](LevelProgress& level) { level.Completed += level.Completed < std::numeric_limits<int>::max(); });
}

bool CampaingProgress::IsLevelUnlocked(int levelId) const
{
    const LevelProgress* level = GetLevelProgress(levelId);
    return level && level->Unlocked;
}

int CampaingProgress::LevelCompletedTimes(int levelId) const
{
    const LevelProgress* level = GetLevelProgress(levelId);
    return level ? level->Completed : 0;
}

std::vector<std::optional<Level>> CampaingProgress::GetLevels() const
{
    std::vector<std::optional<Level>> levels;
    // A level without progress leaves an empty entry, so positions still match the definitions.
    for (const ScriptableLevelDefinition* level : LevelDefinitions->Levels.Collection)
        levels.push_back(GetLevel(level->LevelId));
    return levels;
}

std::optional<Level> CampaingProgress::GetLevel(int levelId) const
{
    const LevelProgress* progress = GetLevelProgress(levelId);
    const ScriptableLevelDefinition* definition = LevelDefinitions->Get(levelId);
    if (!progress || !definition)
        return {};
    return Level{levelId, *progress, definition};
}

const LevelProgress* CampaingProgress::GetLevelProgress(int levelId) const
{
    if (!m_Progress)
        return nullptr;
    const auto found = std::ranges::find(m_Progress->Levels, levelId, &LevelProgress::Id);
    // Points into the vector, so adding levels or replacing the record makes it invalid.
    return found == m_Progress->Levels.end() ? nullptr : &*found;
}

}
