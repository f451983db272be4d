#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Units/IUnitView.h"

namespace Engine
{
class Icon;
class Image;
class Label;
class StateAnimator;
}

namespace Orlamet
{
class IdBasedGraphic;
}

namespace Vardun
{

class AnimationUnitDead;

/// A unit on the battlefield as the player sees it: an enamelled token with the count of its stack.
class UnitView final : public Engine::Component, public IUnitView
{
public:
    IUnitEffects& Effects() override;
    IUnitAnimator& Animator() override;

    void Show(IUnit& unit) override;
    void Refresh(const IUnit& unit) override;
    /// A large unit's rectangle reaches back from its front cell.
    void OnOrientation(const IUnit& unit) override;
    void PlaceOn(const Cell& cell) override;
    Engine::Task<> TravelTo(const Cell& cell, float seconds, Engine::Ease ease) override;
    glm::vec3 Position() const override;
    Engine::SceneObject* UnitGraphicRoot() const override { return m_GraphicRoot.Get(); }

    /// The player taps it.
    void Click();
    /// The template that it is a copy of.
    const UnitView* Kind = nullptr;
    /// Whether nobody of the stack is left.
    bool HasFallen() const { return m_HasFallen; }
    /// It tips over and burns away.
    Engine::Task<> Fall();
    /// Fit for another unit.
    void Clear();

private:
    glm::vec3 PlaceFor(const Cell& cell) const;

    Engine::Ref<Engine::SceneObject> m_GraphicRoot;
    Engine::Ref<Engine::Icon> m_UnitImage;
    std::vector<Engine::Ref<Engine::Image>> Tokens;         // the enamel, and the flash in its shape
    const Orlamet::IdBasedGraphic* TokenGraphics = nullptr; // by faction
    Engine::Ref<Engine::Image> CountPlate;
    const Orlamet::IdBasedGraphic* CountPlateGraphics = nullptr; // by side
    Engine::Ref<Engine::Label> StackCount;
    Engine::Ref<Engine::SceneObject> Health; // shown when the top unit is wounded
    Engine::Ref<Engine::Image> HealthImage;
    Engine::Ref<Engine::StateAnimator> Animations;
    Engine::Ref<AnimationUnitDead> Death;

    IUnitEffects* m_Effects = nullptr;
    IUnitAnimator* m_Animator = nullptr;
    IUnit* m_Unit = nullptr;
    bool m_HasFallen = false;

    BOOST_DESCRIBE_CLASS(UnitView, (Engine::Component), (Click), (),
                         (m_GraphicRoot, m_UnitImage, Tokens, TokenGraphics, CountPlate, CountPlateGraphics, StackCount,
                          Health, HealthImage, Animations, Death))
};

}
