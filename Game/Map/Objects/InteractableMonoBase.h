#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/InteractionBehaviours.h"

namespace Vardun
{

/// What makes an object usable. What using it does is up to the components beside it: first its behaviours run, one
/// after the other until one cancels, then all its after-behaviours. The run goes on when it destroys its own object,
/// and ends when the whole map is gone.
class InteractableMonoBase : public Engine::Component, public virtual IInteractable
{
public:
    Engine::Event<IInteractable&> OnInteractionBegin;
    /// Not after a run that failed.
    Engine::Event<IInteractable&> OnInteractionEnd;

    void Interact() override { InteractAsync().Forget(); }
    Engine::Task<std::shared_ptr<const InteractionResultsCollection>> InteractAsync() override;

    std::string Name() const override { return Owner().Name; }
    glm::vec3 InteractionPoint() const override { return WorldPosition(); }
    glm::vec3 WorldPosition() const override;

    /// Reads the behaviours beside it, and sets them up.
    virtual void Initialize();
    virtual void SetName(std::string name) { Owner().Name = std::move(name); }

protected:
    void InitializeBehaviours(IVardunGameContext& context);
    /// An after-behaviour wants to know at a load whether it is used up.
    bool HasProgressTarget() const;
    bool HasPartOfTotalProgress() const;

private:
    class Run;

    std::vector<Engine::Ref<IInteractionBehaviour>> m_InteractionBehaviours;
    std::vector<Engine::Ref<IInteractionFinishedBehaviour>> m_InteractionFinishedBehaviour; // in the order of running
    bool m_Interacting = false;

    BOOST_DESCRIBE_CLASS(InteractableMonoBase, (Engine::Component), (Interact), (), ())
};

}
