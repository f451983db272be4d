#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Units/IUnitView.h"
#include "Packages/Utilities/Components/ColoredObject.h"

namespace Engine
{
class Drawable;
class Image;
}

namespace Vardun
{

/// The ground a unit stands on, the marks around it, and the tints that buffs lay on it.
class EffectsUnit final : public Engine::Component, public IUnitEffects
{
public:
    const UnitGraphicsConfiguration* GraphicsSource() const override { return m_GraphicsSource; }
    /// The pictures keep their present colours as their own.
    void OnStart(IUnit& unit) override;
    void SetTileColor(const Engine::Colour& colour) override;
    /// Clear without tiles.
    Engine::Colour GetTileColor() const override;
    void SetTargetGraphic(const Engine::Sprite* sprite) override;
    const Engine::Sprite* GetTargetGraphic() const override;
    void ActivateTargetGraphic(bool active) override;
    void ActivateSelectedGraphic(bool active) override;
    void ColorizeUnit(const Engine::Colour& colour) override;
    void UnColorize() override;
    void ClearEffectImpacts() override;
    /// The tiles shrink and grow again, for `duration` each time.
    void StartPulse(float breakTime, float duration, float scale) override;
    void StopPulse() override;
    /// The tiles take the colour and lose it over the time; then they show the side again.
    void StartGlow(const Engine::Colour& colour, float coolOut) override;
    void StopGlow() override;

private:
    void TintTiles(const Engine::Colour& colour);
    void ScaleTiles(float scale);
    void ShowSide();
    /// Who has played, or waits, is duller.
    void ShowWhetherDone();

    const UnitGraphicsConfiguration* m_GraphicsSource = nullptr;
    std::vector<Engine::Ref<Engine::Image>> UnitTile;
    std::vector<Engine::Ref<Engine::SceneObject>> ShowOnSelect;
    std::vector<Engine::Ref<Engine::Image>> TargetGraphic;
    std::vector<Orlamet::ColoredObject> ColorizeGraphic;
    std::vector<Engine::Ref<Engine::Drawable>> Figure;
    std::vector<Engine::Ref<Engine::SceneObject>> EffectAffectedTransforms; // what effects may move and turn

    IUnitAnimator* m_Animator = nullptr; // beside it
    IUnit* m_Unit = nullptr;
    Engine::Tween m_Pulse;
    Engine::Tween m_Glow;
    bool m_IsDone = false;

    BOOST_DESCRIBE_CLASS(EffectsUnit, (Engine::Component), (), (),
                         (m_GraphicsSource, UnitTile, ShowOnSelect, TargetGraphic, ColorizeGraphic, Figure,
                          EffectAffectedTransforms))
};

}
