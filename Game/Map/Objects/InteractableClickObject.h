#pragma once

#include "Game/Map/Objects/InteractableMonoBase.h"

namespace Engine
{
class SpriteView;
}

namespace Vardun
{

/// An object that the player taps; the figure walks up to it and uses it. Its first collider is what a tap must hit.
class InteractableClickObject : public InteractableMonoBase,
                                public IFocusable,
                                public IOverridableGraphic,
                                public virtual IMonoInstance
{
public:
    glm::vec3 InteractionPoint() const override;
    float InteractionRadius() const override { return m_InteractionRadius; }
    void Initialize() override;

    void SetFocus(bool isFocused) override;
    void SetGraphic(const Engine::Sprite* graphic) override;
    Engine::Component& MonoObject() override { return *this; }
    Engine::SceneObject& ObjectRoot() const { return Owner(); }

protected:
    Engine::Ref<Engine::SpriteView> m_Graphic;
    float m_InteractionRadius = 1.5f;
    Engine::Ref<Engine::Place> m_InteractionPoint; // none: its own place

private:
    Engine::Ref<IFocusable> m_Focus;

    BOOST_DESCRIBE_CLASS(InteractableClickObject, (InteractableMonoBase), (),
                         (m_Graphic, m_InteractionRadius, m_InteractionPoint), ())
};

/// A tapped object that belongs to the saved state of its map.
class MapInteractableObject final : public InteractableClickObject,
                                    public IInitializableContext,
                                    public IMapInteractable,
                                    public IExhaustable
{
public:
    void Initialize() override { InteractableClickObject::Initialize(); }
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    int Id() const override { return m_Id; }
    void SetId(int id) override { m_Id = id; }
    bool CountsAsMapProgress() const override { return HasPartOfTotalProgress(); }
    bool UseAsActiveId() const override { return HasProgressTarget(); }
    void SetName(std::string name) override { InteractableClickObject::SetName(std::move(name)); }
    void SetInteractionPoint(const glm::vec3& worldPosition) override;
    void Exhaust() override;

private:
    void Destroyed() override { OnDestroyed(*this); }

    int m_Id = 0;

    BOOST_DESCRIBE_CLASS(MapInteractableObject, (InteractableClickObject), (), (), (m_Id))
};

/// A kind of object, as far as its picture goes.
class InteractableObjectType : public Engine::Asset
{
public:
    const Engine::Sprite* Graphic() const { return m_Graphic; }

private:
    const Engine::Sprite* m_Graphic = nullptr;

    BOOST_DESCRIBE_CLASS(InteractableObjectType, (Engine::Asset), (), (), (m_Graphic))
};

}
