#pragma once

#include "Engine/Physics2D/Collider.h"
#include "Game/Map/Objects/InteractableMonoBase.h"

namespace Vardun
{

/// An object that is used by whatever enters the trigger beside it.
class InteractableTrigger : public InteractableMonoBase, public Engine::IHearsTrigger
{
public:
    float InteractionRadius() const override { return 0.0f; }
    void TriggerEntered(Engine::Collider& entered) override;

protected:
    virtual bool CollisionEnterApplicable(Engine::Collider& other) const { return true; }

private:
    BOOST_DESCRIBE_CLASS(InteractableTrigger, (InteractableMonoBase), (), (), ())
};

/// A trigger that belongs to the saved state of its map. It is never a part of the progress.
class MapInteractableTrigger final : public InteractableTrigger,
                                     public IMapInteractable,
                                     public IExhaustable,
                                     public IInitializableContext
{
public:
    void Initialize() override { InteractableTrigger::Initialize(); }
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    int Id() const override { return m_Id; }
    void SetId(int id) override { m_Id = id; }
    bool CountsAsMapProgress() const override { return false; }
    bool UseAsActiveId() const override { return HasProgressTarget(); }
    void SetName(std::string name) override { InteractableTrigger::SetName(std::move(name)); }
    /// Moves the trigger itself.
    void SetInteractionPoint(const glm::vec3& worldPosition) override;
    Engine::Component& MonoObject() override { return *this; }
    void Exhaust() override;

private:
    void CheckFields() override;
    void Destroyed() override { OnDestroyed(*this); }

    int m_Id = 0;

    BOOST_DESCRIBE_CLASS(MapInteractableTrigger, (InteractableTrigger), (), (), (m_Id))
};

}
