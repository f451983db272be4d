#pragma once

#include "Game/Core/ITutorialManager.h"

namespace Vardun
{

/// There are no tutorials to play yet, so nobody has begun one.
class TutorialService final : public ITutorialManager, public ITutorialDataStorage
{
public:
    bool EntryTutorialCompleted() const override { return false; }
    const TutorialData* GetTutorialData(std::string_view) const override { return nullptr; }

    bool IsTutorialRunning() const override { return false; }
    const TutorialData* GetTutorialData(int) const override { return nullptr; }
};

}
