/*
 * Finds the steps of a tutorial by name for the two kinds of definition. Both lookups go through
 * one helper that compares names in lower case.
 */
#include "Game/Tutorials/TutorialSettings.h"

#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Core/Screens/CharacterDialog.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "Game/Tutorials/Overlay/TutorialOverlay.h"

namespace Vardun
{

ENGINE_TYPE(StepDescription);
ENGINE_TYPE(TutorialStepDefinition);
ENGINE_TYPE(DialogTutorialStepDefinition);
ENGINE_TYPE(TutorialDefinition);
ENGINE_TYPE(DialogTutorialDefinition);
ENGINE_TYPE(TutorialSettings);

namespace
{

template <class Step>
const Step* StepNamed(const std::vector<Step>& steps, std::string_view name)
{
    // "Intro" finds "INTRO", as both sides are lowered. With two equal names the first wins. The
    // result points into the vector, so changing the list can invalidate it.
    const auto found = std::ranges::find(steps, Engine::ToLower(name),
                                         [](const Step& step) { return Engine::ToLower(step.StepName); });
    return found == steps.end() ? nullptr : &*found;
}

}

const TutorialStepDefinition* TutorialDefinition::GetStepDefinition(std::string_view stepName) const
{
    return StepNamed(TutorialSteps, stepName);
}

// Searches only the dialog steps; the inherited TutorialSteps are not looked at.
const DialogTutorialStepDefinition* DialogTutorialDefinition::GetDialogStepDefinition(std::string_view stepName) const
{
    return StepNamed(DialogTutorialSteps, stepName);
}

}
