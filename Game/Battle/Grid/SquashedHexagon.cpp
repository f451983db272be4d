/*
 * Shows the state of a hexagon through a filler picture, an outline and at most one marker copied
 * onto it. Each mark sets only the parts it needs, and those without a marker leave an earlier one
 * lying, so UnMark is what makes a cell plain again. Pictures and colours are looked up by number
 * in GridGraphics and GridColors.
 */
#include "Game/Battle/Grid/SquashedHexagon.h"

#include <glm/trigonometric.hpp>

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::SquashedHexagon);

namespace Vardun
{

namespace
{

// Entries of `GridGraphics` and `GridColors`.
enum Graphic
{
    Walkable = 0,
    Enemy = 1,
    WalkMarker = 3,
    SpellMarker = 5,
    // Also asked of GridColors, for the outline of an unmarked cell.
    Idle = -1
};
enum Tint
{
    Reachable = 0,
    Path = 1,
    Destination = 2,
    AttackOutline = 3,
    Marker = 4,
    TargetArea = 5
};

}

void SquashedHexagon::Created()
{
    if (auto* button = Owner().Get<Engine::Button>())
        button->OnClick.Add({this, [this] { ForceClick(); }});
    // Gives a new cell its plain look before the first mark.
    UnMark();
}

glm::vec2 SquashedHexagon::GetCellDimensions() const
{
    // The cast isn't checked, so the cell must lie in the UI. A size of 200 at scale 0.5 gives 99.
    const auto& place = static_cast<const Engine::UIPlace&>(Owner().GetPlace());
    return place.Size() * glm::vec2(place.LocalScale()) * 0.99f;
}

void SquashedHexagon::MarkAsReachable()
{
    Fill(Walkable, GridColors->GetColor(Reachable));
}

void SquashedHexagon::MarkAsPath()
{
    Fill(Walkable, GridColors->GetColor(Path));
}

void SquashedHexagon::MarkAsTargetArea()
{
    Fill(Walkable, GridColors->GetColor(TargetArea));
}

void SquashedHexagon::MarkAsHighlighted()
{
    Fill(Walkable, Engine::Colour::White);
}

void SquashedHexagon::MarkAsDestination()
{
    ShowMarker(*m_MarkerPrefab).SetPicture(GridGraphics->GetGraphic(WalkMarker));
    // Only the colour changes: the filler keeps the picture of the mark before.
    SetFillerColor(GridColors->GetColor(Destination));
}

void SquashedHexagon::MarkAsTarget()
{
    ShowMarker(*m_MarkerPrefab).SetPicture(GridGraphics->GetGraphic(SpellMarker));
    Fill(Enemy, Engine::Colour::White);
}

void SquashedHexagon::MarkAsAttackingPosition(const Cell& target)
{
    const glm::vec3 way = target.Position() - Position();
    // The angle runs from the x axis: a target to the right gives 0 degrees, one straight up 90.
    // Depth doesn't count.
    ShowMarker(*AttackPositionMarkerPrefab).Owner().GetPlace().SetTurn(glm::degrees(std::atan2(way.y, way.x)));
    Fill(Enemy, Engine::Colour::White);
    SetOutlineColor(GridColors->GetColor(AttackOutline));
}

void SquashedHexagon::UnMark()
{
    ClearMarker();
    Fill(Idle, Engine::Colour::Clear);
    SetOutlineColor(GridColors->GetColor(Idle));
}

void SquashedHexagon::SetFillerColor(const Engine::Colour& colour)
{
    Filler->SetTint(colour);
}

void SquashedHexagon::SetOutlineColor(const Engine::Colour& colour)
{
    Outline->SetTint(colour);
}

void SquashedHexagon::Debug()
{
    const glm::ivec3& cube = CubeCoord();
    DebugLabel->Owner().SetActive(true);
    DebugLabel->SetText("Off [" + std::to_string(OffsetCoord().x) + "," + std::to_string(OffsetCoord().y) +
                        "]\n Cub [" + std::to_string(cube.x) + "," + std::to_string(cube.y) + "," +
                        std::to_string(cube.z) + "]");
}

void SquashedHexagon::Fill(int graphic, const Engine::Colour& colour)
{
    Filler->SetPicture(GridGraphics->GetGraphic(graphic));
    SetFillerColor(colour);
}

Engine::Image& SquashedHexagon::ShowMarker(Engine::Image& prefab)
{
    // Without this, overwriting m_Marker would leave the old marker on the cell with nothing to
    // remove it.
    ClearMarker();
    m_Marker = &Engine::MakeCopy(prefab, &Owner());
    Engine::Place& place = m_Marker->Owner().GetPlace();
    // Centres the copy on the cell at the cell's own scale, whatever the template had. Its turn
    // stays as copied.
    place.SetLocalScale(glm::vec3(1.0f));
    place.SetLocalPosition(glm::vec3(0.0f));
    m_Marker->SetTint(GridColors->GetColor(Marker));
    return *m_Marker;
}

void SquashedHexagon::ClearMarker()
{
    if (m_Marker)
        Engine::Destroy(&m_Marker->Owner());
    // Forgotten, so that a second UnMark doesn't destroy it again.
    m_Marker = nullptr;
}

}
