#pragma once

#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Tutorials/TutorialSettings.h"

namespace Vardun
{

/// There are no tutorials to play yet, so nobody has begun one.
class TutorialService final : public ITutorialManager, public ITutorialDataStorage
{
public:
    bool EntryTutorialCompleted() const override { return false; }
    bool IsDefined(std::string_view name) const override
    {
        return SettingsManager::TutorialSettings().GetChild(name) != nullptr;
    }
    const TutorialData* GetTutorialData(std::string_view) const override { return nullptr; }

    bool IsTutorialRunning() const override { return false; }
    const TutorialData* GetTutorialData(int) const override { return nullptr; }
};

}
