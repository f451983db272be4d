#pragma once

#include "Game/Tutorials/Map/MapStep.h"

namespace Vardun
{

// Steps about one object of the map, by its id.

/// The camera goes to it and somebody speaks of it, until any tap. Nothing happens when it is used up or not there.
class FocusMapInteractableTutorialStep final : public MapStep
{
public:
    FocusMapInteractableTutorialStep(int interactableId, Avatar avatar, const TutorialStepDefinition* definition,
                                     float duration)
        : MapStep(definition), m_InteractableId(interactableId), m_Avatar(avatar), m_Duration(duration)
    {
    }

private:
    Engine::Task<> OnStartAsync() override;

    int m_InteractableId;
    Avatar m_Avatar;
    float m_Duration;
};

/// From now on it is used from this side.
class ActivateMapInteractableInteractionPoint final : public MapStep
{
public:
    ActivateMapInteractableInteractionPoint(int interactableId, const glm::vec3& correctOffset,
                                            const TutorialStepDefinition* definition = nullptr)
        : MapStep(definition), m_InteractableId(interactableId), m_CorrectOffset(correctOffset)
    {
    }

private:
    Engine::Task<> OnStartAsync() override;

    int m_InteractableId;
    glm::vec3 m_CorrectOffset;
};

/// The player taps it, the figure walks up to it, and the next step begins while it is being used. One that is used up
/// is passed over.
class ClickToMapInetractabeBase : public MapStep
{
public:
    ClickToMapInetractabeBase(int interactableId, const TutorialStepDefinition* definition, Avatar avatar)
        : MapStep(definition), m_InteractableId(interactableId), m_Avatar(avatar)
    {
    }

protected:
    int InteractableId() const { return m_InteractableId; }
    virtual IMapInteractable* GetInteractable() const;
    virtual Engine::Task<> OnInteractableReached(IMapInteractable& target);

private:
    Engine::Task<> OnStartAsync() override;

    int m_InteractableId;
    Avatar m_Avatar;
};

class ClickToAttackEnemy final : public ClickToMapInetractabeBase
{
public:
    using ClickToMapInetractabeBase::ClickToMapInetractabeBase;
};

class ClickToOpenChest final : public ClickToMapInetractabeBase
{
public:
    ClickToOpenChest(int chestId, const TutorialStepDefinition* definition)
        : ClickToMapInetractabeBase(chestId, definition, Avatar::Ranger)
    {
    }
};

class ClickToMoveToMapObject final : public ClickToMapInetractabeBase
{
public:
    /// `evenNotActive`: also when it is used up, or of a kind that never is.
    ClickToMoveToMapObject(int objectId, bool evenNotActive, const TutorialStepDefinition* definition, Avatar avatar)
        : ClickToMapInetractabeBase(objectId, definition, avatar), m_NotActive(evenNotActive)
    {
    }

private:
    IMapInteractable* GetInteractable() const override;

    bool m_NotActive;
};

/// This one lasts through the whole use, a battle and its result included.
class ClickToInteractAndWaitForResult final : public ClickToMapInetractabeBase
{
public:
    ClickToInteractAndWaitForResult(int battleId, const TutorialStepDefinition* definition)
        : ClickToMapInetractabeBase(battleId, definition, Avatar::Ranger)
    {
    }

private:
    Engine::Task<> OnInteractableReached(IMapInteractable& target) override;
};

/// Opens a chest and shows what was in it: a popup that waits for its command would come only after the tutorial.
class ClickToChestAndGetReward final : public ClickToMapInetractabeBase
{
public:
    using ClickToMapInetractabeBase::ClickToMapInetractabeBase;

private:
    Engine::Task<> OnInteractableReached(IMapInteractable& target) override;
};

/// With the player's tap the tutorial is completed, and the figure goes and uses the object as after any other tap.
class ClickToInteractAndContinue : public MapStep
{
public:
    explicit ClickToInteractAndContinue(int objectId, const TutorialStepDefinition* definition = nullptr)
        : MapStep(definition), m_ObjectId(objectId)
    {
    }

protected:
    virtual void BeforeInteraction() {}

private:
    Engine::Task<> OnStartAsync() override;

    int m_ObjectId;
};

/// The same for a command that has forbidden the use of objects.
class ClickToInteractAndForceFinish final : public ClickToInteractAndContinue
{
public:
    using ClickToInteractAndContinue::ClickToInteractAndContinue;

private:
    void BeforeInteraction() override;
};

}
