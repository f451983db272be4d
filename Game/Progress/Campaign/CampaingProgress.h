#pragma once

#include "Packages/Persistence/MigrationMonoPersistentObject.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

namespace Vardun
{

class LevelDefinitions;
class ScriptableLevelDefinition;

struct LevelProgress
{
    int Id = 0;
    bool Unlocked = false;
    int Completed = 0; // so many times

    Orlamet::ItemProgressState State() const
    {
        if (Completed >= 1)
            return Orlamet::ItemProgressState::Completed;
        return Unlocked ? Orlamet::ItemProgressState::Unlocked : Orlamet::ItemProgressState::Locked;
    }

    BOOST_DESCRIBE_CLASS(LevelProgress, (), (Id, Unlocked, Completed), (), ())
};

/// The saved record.
struct ProgressState
{
    std::vector<LevelProgress> Levels;

    BOOST_DESCRIBE_CLASS(ProgressState, (), (Levels), (), ())
};

/// A level, and how far the player was with it when it was asked for.
struct Level
{
    int LevelId = 0;
    LevelProgress Progress;
    const ScriptableLevelDefinition* Definition = nullptr;
};

/// Which levels of a campaign are open, and how often each was won. A level that it does not know is locked, never
/// won, and cannot be changed.
class ICampaingProgress
{
public:
    virtual ~ICampaingProgress() = default;

    virtual void SetCampaing(const LevelDefinitions& campaing) = 0;
    virtual void UnlockLevel(int levelId) = 0;
    virtual bool IsLevelUnlocked(int levelId) const = 0;
    virtual void CompleteLevel(int levelId) = 0;
    virtual int LevelCompletedTimes(int levelId) const = 0;
    /// One entry for each level of the campaign.
    virtual std::vector<std::optional<Level>> GetLevels() const = 0;
    virtual std::optional<Level> GetLevel(int levelId) const = 0;
    virtual const LevelProgress* GetLevelProgress(int levelId) const = 0;
    /// Only level 1 is open then.
    virtual void ClearProgress() = 0;
};

/// Its owner initialises it; it loads in its first frame.
class CampaingProgress final : public Orlamet::MigrationMonoPersistentObject<ProgressState>, public ICampaingProgress
{
public:
    void SetCampaing(const Vardun::LevelDefinitions& campaing) override { LevelDefinitions = &campaing; }
    void UnlockLevel(int levelId) override;
    bool IsLevelUnlocked(int levelId) const override;
    void CompleteLevel(int levelId) override;
    int LevelCompletedTimes(int levelId) const override;
    std::vector<std::optional<Level>> GetLevels() const override;
    std::optional<Level> GetLevel(int levelId) const override;
    const LevelProgress* GetLevelProgress(int levelId) const override;
    void ClearProgress() override;

    void OnLoadSuccessful(ProgressState record) override { m_Progress = std::move(record); }
    void OnMigratedLoaded(ProgressState record) override { m_Progress = std::move(record); }
    void OnLoadUnSuccessful() override { ClearProgress(); }
    std::optional<ProgressState> OnSave() override { return m_Progress; }

private:
    void FirstFrame() override;
    void AddMissingLevels();
    void Change(int levelId, void (*change)(LevelProgress&));

    const Vardun::LevelDefinitions* LevelDefinitions = nullptr;

    std::optional<ProgressState> m_Progress; // none until it is loaded

    BOOST_DESCRIBE_CLASS(CampaingProgress, (Orlamet::MigrationMonoPersistentObject<ProgressState>), (), (),
                         (LevelDefinitions))
};

}
