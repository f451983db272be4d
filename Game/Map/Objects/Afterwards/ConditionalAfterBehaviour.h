/*
 * Gives after-behaviours a common condition. A subclass writes only Trigger, and
 * OnInteractionFinished calls it when ShouldTrigger agrees.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Map/Objects/InteractionBehaviours.h"

namespace Vardun
{

enum class InteractionCondition
{
    NoCondition,
    WasPicked,
    BattleWon
};
BOOST_DESCRIBE_ENUM(InteractionCondition, NoCondition, WasPicked, BattleWon)

/// The base of after-behaviours that act only when the use of their object came to something.
class ConditionalAfterBehaviour : public Engine::Component, public IInteractionFinishedBehaviour
{
public:
    // By default nothing is asked, so the behaviour acts after each finished interaction.
    InteractionCondition TriggerCondition = InteractionCondition::NoCondition;

    int Priority() const override { return m_Priority; }
    Engine::Task<> OnInteractionFinished(const InteractionResultsCollection& results,
                                         IInteractable& interactable) override;

protected:
    virtual Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) = 0;
    // Can be overridden for a condition that the enum doesn't cover.
    virtual bool ShouldTrigger(const InteractionResultsCollection& results) const;

    // Protected so that subclasses can choose their own place among the after-behaviours.
    int m_Priority = 0;

private:
    BOOST_DESCRIBE_CLASS(ConditionalAfterBehaviour, (Engine::Component), (TriggerCondition), (m_Priority), ())
};

}
