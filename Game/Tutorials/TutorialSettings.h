#pragma once

#include <glm/vec3.hpp>

#include "Engine/Objects/Ref.h"
#include "Game/Progress/Opponents/BattleSetup.h"
#include "Packages/Settings/SettingsCollection.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class CharacterDialogDefinition;
class TutorialOverlay;

/// The hint of a step. Without a position it stands beside the window.
struct StepDescription
{
    Orlamet::TextReference Text;
    bool Ofset = true; // the position is counted from the step's target
    glm::vec3 TargetPosition{0.0f};

    BOOST_DESCRIBE_CLASS(StepDescription, (), (Text, Ofset, TargetPosition), (), ())
};

struct TutorialStepDefinition
{
    std::string StepName;
    StepDescription Description;
    bool HasNextClick = false;                   // the Next button is shown, and any tap ends the step
    const Engine::Sprite* OwerideMask = nullptr; // the window's shape, in place of the target's own picture
    /// For most steps, the hand's way from the middle of the window; for a pan, the point of the map.
    glm::vec3 FollowingObjectOffset{0.0f};

    BOOST_DESCRIBE_CLASS(TutorialStepDefinition, (),
                         (StepName, Description, HasNextClick, OwerideMask, FollowingObjectOffset), (), ())
};

struct DialogTutorialStepDefinition : TutorialStepDefinition
{
    const Vardun::CharacterDialogDefinition* CharacterDialogDefinition = nullptr;

    BOOST_DESCRIBE_CLASS(DialogTutorialStepDefinition, (TutorialStepDefinition), (CharacterDialogDefinition), (), ())
};

/// A tutorial; the name of the asset is what the game knows it by.
class TutorialDefinition : public Engine::Asset
{
public:
    int Id = 0; // of its saved progress
    bool Skippable = false;
    float BackgroundAlpha = -1.0f; // below 0: that of the TutorialSettings
    Engine::Ref<TutorialOverlay> TutorialOverlayPrefab;
    std::vector<TutorialStepDefinition> TutorialSteps;

    /// In any letter case. None when there is no such step.
    const TutorialStepDefinition* GetStepDefinition(std::string_view stepName) const;

private:
    BOOST_DESCRIBE_CLASS(TutorialDefinition, (Engine::Asset),
                         (Id, Skippable, BackgroundAlpha, TutorialOverlayPrefab, TutorialSteps), (), ())
};

/// One in which people talk.
class DialogTutorialDefinition final : public TutorialDefinition
{
public:
    std::vector<DialogTutorialStepDefinition> DialogTutorialSteps;

    const DialogTutorialStepDefinition* GetDialogStepDefinition(std::string_view stepName) const;

private:
    BOOST_DESCRIBE_CLASS(DialogTutorialDefinition, (TutorialDefinition), (DialogTutorialSteps), (), ())
};

class TutorialSettings : public Orlamet::StringSettingsCollection<TutorialDefinition>
{
public:
    float BackgroundAlpha = 0.0f; // how dark the overlay is

    // The two sides of the battle that plays by itself.
    BattleSetup EntryBattleSetup;
    HeroSetup EntryHeroSetup;
    BattleSetup EntryOponentBattleSetup;
    HeroSetup EntryOponentHeroSetup;

private:
    BOOST_DESCRIBE_CLASS(TutorialSettings, (Orlamet::StringSettingsCollection<TutorialDefinition>),
                         (BackgroundAlpha, EntryBattleSetup, EntryHeroSetup, EntryOponentBattleSetup,
                          EntryOponentHeroSetup),
                         (), ())
};

}
