#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Battle/Grid/Cell.h"

namespace Engine
{
class Image;
class Label;
struct Colour;
}

namespace Orlamet
{
class IdBasedColor;
class IdBasedGraphic;
}

namespace Vardun
{

/// A cell as the player sees and taps it.
class SquashedHexagon : public Engine::Component, public Cell
{
public:
    void Created() override;

    glm::vec3 Position() const override;
    /// With a thin seam to the next one.
    glm::vec2 GetCellDimensions() const;

    Engine::SceneObject* GraphicRoot() const override { return &Owner(); }
    void MarkAsReachable() override;
    void MarkAsPath() override;
    void MarkAsHighlighted() override;
    void MarkAsDestination() override;
    void MarkAsTarget() override;
    void MarkAsTargetArea() override;
    void MarkAsAttackingPosition(const Cell& target) override;
    void UnMark() override;

    /// Shows its coordinates.
    void Debug();

private:
    void Fill(int graphic, const Engine::Colour& colour);
    /// Lies on the cell until the next one or until `UnMark`.
    Engine::Image& ShowMarker();
    void ClearMarker();

    Engine::Ref<Engine::Image> Filler;
    Engine::Ref<Engine::Image> AttackPositionMarkerPrefab;
    const Orlamet::IdBasedGraphic* GridGraphics = nullptr;
    const Orlamet::IdBasedColor* GridColors = nullptr;
    Engine::Ref<Engine::Label> DebugLabel;
    Engine::Ref<Engine::Image> Outline;

    Engine::Ref<Engine::Image> m_Marker;

    BOOST_DESCRIBE_CLASS(SquashedHexagon, (Engine::Component), (), (),
                         (Filler, AttackPositionMarkerPrefab, GridGraphics, GridColors, DebugLabel, Outline))
};

}
