#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/Views/UnitStates.h"
#include "Packages/Utilities/Components/ColoredObject.h"

namespace Engine
{
class Drawable;
class Image;
}

namespace Vardun
{

/// The tile under a unit, its marks and its tint.
class EffectsUnit : public Engine::Component, public IUnitEffects
{
public:
    std::vector<Engine::Ref<Engine::Image>> UnitTile;

    const UnitGraphicsConfiguration* GraphicsSource() const override { return m_GraphicsSource; }
    void OnStart(IUnit& unit) override;
    void ShowWhetherDone() override;
    void ShowStance(UnitStance stance) override;
    void SetTileColor(const Engine::Colour& colour) override;
    Engine::Colour GetTileColor() const override;
    void SetTargetGraphic(const Engine::Sprite* sprite) override;
    const Engine::Sprite* GetTargetGraphic() const override;
    void ActivateTargetGraphic(bool active) override;
    void ActivateSelectedGraphic(bool active) override;
    void ColorizeUnit(const Engine::Colour& colour) override;
    void UnColorize() override;
    void ClearEffectImpacts() override;
    void MarkAsTarget() override;
    void UnMarkAsTarget() override;
    void StartPulse(float breakTime, float duration, float scale) override;
    void StopPulse() override;
    void StartGlow(const Engine::Colour& colour, float coolOut) override;
    void StopGlow() override;

    // Whole looks at one call, for whoever shows a unit outside of its states. They take nothing back by themselves.
    void MarkAsFriendly() { Mark(TileColours::Help); }
    void MarkAsReachableEnemy() { Mark(TileColours::Danger); }
    void MarkAsSelected();
    void MarkAsPassed() { SetTileColor(TileColours::Waiting); }
    void MarkAsFinished() { SetTileColor(TileColours::Waiting); }
    void MarkAsDefending() { StartGlow(TileColours::Danger, 0.6f); }
    void MarkAsDestroyed();
    void UnMark();
    void OnUnitDeselected();

private:
    void Mark(const Engine::Colour& colour);

    const UnitGraphicsConfiguration* m_GraphicsSource = nullptr;
    std::vector<Engine::Ref<Engine::SceneObject>> ShowOnSelect;
    std::vector<Engine::Ref<Engine::Image>> TargetGraphic;
    std::vector<Engine::Ref<Engine::Image>> PlayerGraphics; // in the colour of the side
    std::vector<Orlamet::ColoredObject> ColorizeGraphic;
    std::vector<Engine::Ref<Engine::SceneObject>> HeightComponents; // as high as the unit
    std::vector<Engine::Ref<Engine::Image>> RaycastTargetted;       // can be tapped while the unit is a target
    std::vector<Engine::Ref<Engine::SceneObject>> EffectAffectedTransforms;
    std::vector<Engine::Ref<Engine::Drawable>> m_DullWhenDone; // when the unit has played
    Engine::Ref<Engine::SceneObject> m_WaitingSign;            // may be missing
    Engine::Ref<Engine::SceneObject> m_SkippingSign;           // may be missing

    /// Until it is stopped.
    Engine::Task<> Pulse(float breakTime, float duration, float scale);

    const IUnit* m_Unit = nullptr;
    bool m_IsDone = false;
    Engine::Colour m_TileColor; // beneath the glow
    Engine::Routine m_Pulse;

    BOOST_DESCRIBE_CLASS(EffectsUnit, (Engine::Component), (UnitTile), (),
                         (m_GraphicsSource, ShowOnSelect, TargetGraphic, PlayerGraphics, ColorizeGraphic,
                          HeightComponents, RaycastTargetted, EffectAffectedTransforms, m_DullWhenDone, m_WaitingSign,
                          m_SkippingSign))
};

}
