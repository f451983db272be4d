/*
 * Declares changes that outlast the use of an object: a new graphic, a scene action, a replacement
 * or a repaired castle. Each takes part in two flows, the end of an interaction through Trigger
 * and the loading of progress through LoadProgress. Change is the step that a load repeats, so it
 * has to give the same outcome when it is made anew on a freshly loaded map.
 */
#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/Afterwards/ConditionalAfterBehaviour.h"

namespace Vardun
{

class MapInteractableObject;

/// The base of changes to the map that are made again at every load once their object is used up.
class LastingAfterBehaviour : public ConditionalAfterBehaviour, public IInteractableProgressTarget
{
public:
    // Subclasses can override this where an object's change shouldn't count.
    bool IsPartOfTotalProgress() const override { return true; }
    int ProcessPriority() const override { return 1; }
    void LoadProgress(IInteractableProgressData& progress, IInteractable& target) override;

protected:
    // Calls Change and finishes at once. Override it when the change takes time or when play needs
    // more than a load.
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;
    virtual void Change(IInteractable& interactable) = 0;

private:
    BOOST_DESCRIBE_CLASS(LastingAfterBehaviour, (ConditionalAfterBehaviour), (), (), ())
};

// Lets each object choose whether it counts towards the total progress; it does by default.
class SwitchGraphicAfterBehaviour final : public LastingAfterBehaviour
{
public:
    const Engine::Sprite* SwapGraphic = nullptr;

    bool IsPartOfTotalProgress() const override { return m_IsPartOfTotalProgress; }

private:
    void Change(IInteractable& interactable) override;

    bool m_IsPartOfTotalProgress = true;

    BOOST_DESCRIBE_CLASS(SwitchGraphicAfterBehaviour, (LastingAfterBehaviour), (SwapGraphic), (),
                         (m_IsPartOfTotalProgress))
};

/// Calls what the scene has bound.
class TriggerSceneActionAfterBehaviour final : public LastingAfterBehaviour
{
public:
    bool IsPartOfTotalProgress() const override { return m_IsPartOfTotalProgress; }

private:
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;
    // A load calls only this action, without the delay or the second event. What is bound to it
    // therefore runs both in play and at each load of a used object.
    void Change(IInteractable&) override { m_Action(); }

    bool m_IsPartOfTotalProgress = false;
    float m_Delay = 0.0f;
    Engine::BoundEvent<> m_Action;
    Engine::BoundEvent<> m_ActionOnConditionOnly; // not at a load

    BOOST_DESCRIBE_CLASS(TriggerSceneActionAfterBehaviour, (LastingAfterBehaviour), (), (),
                         (m_IsPartOfTotalProgress, m_Delay, m_Action, m_ActionOnConditionOnly))
};

/// Another object takes the place of this one.
class TutorialCastleReclaimedAfterBattleWon final : public LastingAfterBehaviour
{
public:
    Engine::Ref<MapInteractableObject> ReplacmenetObject;

private:
    // Needs nothing from the interactable, as it works on its own owner and on the replacement,
    // which has to be set.
    void Change(IInteractable&) override { OnBattleCompleted(); }
    void OnBattleCompleted();

    BOOST_DESCRIBE_CLASS(TutorialCastleReclaimedAfterBattleWon, (LastingAfterBehaviour), (ReplacmenetObject), (), ())
};

/// The castle asks for no price any more: it leads home.
class CastleRepairedAfterBehaviour final : public LastingAfterBehaviour, public IInitializableContext
{
public:
    // Has to come before a trigger or a load of a used castle, because the repair dereferences the
    // context.
    void Initialize(IVardunGameContext& context) override { m_GameContext = &context; }
    void DeInitialize() override { m_GameContext = nullptr; }

private:
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;
    // Change can't be awaited, so at a load the repair is started and left to end by itself a
    // frame later. In play, Trigger returns the same task and the caller waits for it.
    void Change(IInteractable& interactable) override { OnRepaired(interactable).Forget(); }
    Engine::Task<> OnRepaired(IInteractable& target);

    IVardunGameContext* m_GameContext = nullptr;

    BOOST_DESCRIBE_CLASS(CastleRepairedAfterBehaviour, (LastingAfterBehaviour), (), (), ())
};

}
