#pragma once

#include "Game/Map/Dungeons/Screens/DungeonEnterScreen.h"
#include "Game/Tutorials/Runner/GeneralSteps.h"

namespace Vardun
{

/// Tells of keys at a dungeon's door, and after a tap turns the player away from it.
class IntroduceKeyOnEnterScreen final : public WaitForScreen<DungeonEnterScreen>
{
public:
    using WaitForScreen::WaitForScreen;

private:
    Engine::Task<> OnStartAsync() override;
};

/// Has the player unlock the dungeon, and says a last word inside.
class EnterDungeonStep final : public WaitForScreen<DungeonEnterScreen>
{
public:
    /// Without a last word of its own, the hint is said again.
    explicit EnterDungeonStep(const TutorialStepDefinition* definition,
                              const TutorialStepDefinition* lastWord = nullptr)
        : WaitForScreen(definition), m_LastWord(lastWord ? *lastWord : Definition)
    {
    }

    bool IsLasting() const override { return true; }

private:
    Engine::Task<> OnStartAsync() override;
    void OnTargetClick(const glm::vec3&) override {} // it is done when the door is open

    const TutorialStepDefinition& m_LastWord;
};

}
