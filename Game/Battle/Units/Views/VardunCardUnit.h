#pragma once

#include "Engine/Input/Pointer.h"
#include "Engine/Objects/Component.h"
#include "Game/Battle/Units/IUnitView.h"

namespace Engine
{
class Icon;
class Image;
class Label;
class StateAnimator;
class UIPlace;
}

namespace Orlamet
{
class IdBasedGraphic;
}

namespace Vardun
{

class AnimationUnitDead;
class BuffIconPanel;
class IUnitTemplate;

/// A unit on the screen: its token, how many there are, how well the first one is, its buffs. Its effects and its
/// animator are components beside or below it. Its place is the middle of its front cell.
class VardunCardUnit : public Engine::Component, public IUnitView, public Engine::IHearsPress
{
public:
    Engine::Ref<Engine::Label> StackCount;
    Engine::Ref<Engine::SceneObject> Outline; // a rectangle around all of it, for tutorials to point at

    /// What the player reads: rarer cards begin higher.
    static int ShownLevel(const IUnitTemplate& kind);

    void Created() override;

    IUnitEffects& Effects() override;
    IUnitAnimator& Animator() override;

    void Show(IUnit& unit) override;
    void Refresh(const IUnit& unit) override;
    void OnOrientation(const IUnit& unit) override;
    void PlaceOn(const Cell& cell) override;
    Engine::Task<> TravelTo(const Cell& cell, float seconds, Engine::Ease ease) override;
    glm::vec3 Position() const override;
    float DistanceTo(const Cell& cell) const override;
    Engine::SceneObject* UnitGraphicRoot() const override;
    /// The emblem on its token.
    Engine::Icon& UnitGraphic() const { return *m_UnitImage; }

    /// Nobody of the stack is left.
    bool HasFallen() const { return m_HasFallen; }
    /// It tips over and burns away.
    Engine::Task<> Fall();
    /// Fit for another unit.
    void Clear();

    void PointerPressed(const Engine::Pointer& pointer) override;
    void PointerReleased(const Engine::Pointer& pointer) override {}

private:
    /// Where the cell is in the row of the unit.
    glm::vec3 PlaceFor(const Cell& cell) const;

    Engine::Ref<Engine::Icon> UnitTypeImage; // may be missing
    Engine::Ref<Engine::Label> LevelText;    // may be missing
    Engine::Ref<Engine::Image> HealthImage;
    Engine::Ref<BuffIconPanel> BuffsVisual;     // may be missing
    Engine::Ref<Engine::SceneObject> m_Numbers; // all that goes when the last one falls; may be missing
    std::vector<Engine::Ref<Engine::UIPlace>>
        m_Behind;                                   // of a large one: what lies on its second cell, or reaches there
    Engine::Ref<Engine::SceneObject> m_HealthBar;   // hidden while the top unit is well; may be missing
    Engine::Ref<Engine::SceneObject> m_GraphicRoot; // where effects are shown
    Engine::Ref<Engine::Icon> m_UnitImage;
    std::vector<Engine::Ref<Engine::Image>> m_Tokens; // in the shape of the faction
    Engine::Ref<Engine::Image> m_CountPlate;          // of the side
    const Orlamet::IdBasedGraphic* m_CountPlates = nullptr;
    Engine::Ref<Engine::StateAnimator> m_Animations; // may be missing
    Engine::Ref<AnimationUnitDead> m_Ashes;          // may be missing

    IUnit* m_Unit = nullptr;
    Engine::Ref<IUnitEffects> m_Effects;
    Engine::Ref<IUnitAnimator> m_Animator;
    bool m_HasFallen = false;

    BOOST_DESCRIBE_CLASS(VardunCardUnit, (Engine::Component, Engine::IHearsPress), (StackCount, Outline), (),
                         (UnitTypeImage, BuffsVisual, m_Numbers, m_Behind, LevelText, HealthImage, m_HealthBar,
                          m_GraphicRoot, m_UnitImage, m_Tokens, m_CountPlate, m_CountPlates, m_Animations, m_Ashes))
};

}
