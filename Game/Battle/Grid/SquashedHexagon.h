#pragma once

#include "Game/Battle/Grid/SceneCell.h"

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
class SquashedHexagon : public SceneCell
{
public:
    void Created() override;

    /// With a thin seam to the next one.
    glm::vec2 GetCellDimensions() const override;

    void MarkAsReachable() override;
    void MarkAsPath() override;
    void MarkAsHighlighted() override;
    void MarkAsDestination() override;
    void MarkAsTarget() override;
    void MarkAsTargetArea() override;
    void MarkAsAttackingPosition(const Cell& target) override;
    void UnMark() override;
    void SetFillerColor(const Engine::Colour& colour);
    void SetOutlineColor(const Engine::Colour& colour);

    /// Shows its coordinates.
    void Debug();

private:
    void Fill(int graphic, const Engine::Colour& colour);
    /// Lies on the cell until the next one or until `UnMark`.
    Engine::Image& ShowMarker(Engine::Image& prefab);
    void ClearMarker();

    Engine::Ref<Engine::Image> Filler;
    Engine::Ref<Engine::Image> AttackPositionMarkerPrefab;
    Engine::Ref<Engine::Image> m_MarkerPrefab; // for the other marks, which lie below the units
    const Orlamet::IdBasedGraphic* GridGraphics = nullptr;
    const Orlamet::IdBasedColor* GridColors = nullptr;
    Engine::Ref<Engine::Label> DebugLabel;
    Engine::Ref<Engine::Image> Outline;

    Engine::Ref<Engine::Image> m_Marker;

    BOOST_DESCRIBE_CLASS(SquashedHexagon, (SceneCell), (), (),
                         (Filler, AttackPositionMarkerPrefab, m_MarkerPrefab, GridGraphics, GridColors, DebugLabel,
                          Outline))
};

}
