/*
 * Keeps one scene object per grid row and puts units, obstacles and cell effects into them.
 * Prepare has to run before anything that asks for a row, as RowOf throws for a row that does not
 * exist. Unit views are reused: a returned view goes back to the free copies of the template it
 * was made from, and the next unit with that template takes it from there.
 */
#include "Game/Battle/BattleStage.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/Grid/SquashedHexagon.h"
#include "Game/Units/IUnit.h"
#include "Game/Units/IUnitTemplate.h"
#include "Game/Units/IUnitView.h"

ENGINE_TYPE(Vardun::BattleStage);

namespace Vardun
{

static Engine::SceneObject& ObjectOf(IUnitView& view)
{
    return dynamic_cast<Engine::Component&>(view).Owner();
}

void BattleStage::Prepare(const CellList& cells)
{
    std::size_t rows = 0;
    // The highest y plus one: cells with y from 0 to 6 give 7 rows, and an empty list gives none.
    for (const Cell* cell : cells)
        rows = std::max(rows, static_cast<std::size_t>(cell->OffsetCoord().y) + 1);
    // With an equal count the old rows stay, along with whatever stands in them.
    if (m_Rows.size() == rows)
        return;
    for (const Engine::Ref<Engine::SceneObject>& row : m_Rows)
        Engine::Destroy(row.Get());
    m_Rows.clear();
    Engine::SceneObject& parent = CanvasParent ? *CanvasParent : Owner();
    while (m_Rows.size() < rows)
    {
        Engine::SceneObject& row = Engine::MakeObject("Row " + std::to_string(m_Rows.size() + 1), &parent);
        auto& place = row.Add<Engine::UIPlace>();
        // Anchors from corner to corner without offsets stretch each row over its whole parent, so
        // rows differ in drawing order and not in place.
        place.SetAnchors(glm::vec2(0.0f), glm::vec2(1.0f));
        place.SetOffsets(glm::vec2(0.0f), glm::vec2(0.0f));
        m_Rows.push_back(&row);
    }
}

IUnitView* BattleStage::TakeUnitView(const IUnitTemplate& unitTemplate)
{
    const IUnitView* prefab = unitTemplate.Prefab() ? unitTemplate.Prefab() : UnitPrefab.Get();
    // The first request for a template creates its empty pool here, and Take then yields nothing.
    IUnitView* view = m_FreeViews[prefab].Take();
    if (!view)
    {
        // A new copy starts inactive in row 0, so that row must exist; it is switched on below
        // just like a reused one. MoveToRow gives it its real row.
        view = &Engine::MakeCopy(*prefab, &RowOf(0), Engine::Keep::LocalPlace, Engine::Copied::Inactive);
        m_Templates[view] = prefab;
    }
    ObjectOf(*view).SetActive(true);
    return view;
}

void BattleStage::ReturnUnitView(IUnitView& view)
{
    ObjectOf(view).SetActive(false);
    // The template is looked up by the view's address; a view that TakeUnitView did not make
    // causes at() to throw.
    m_FreeViews[m_Templates.at(&view)].Add(view);
}

void BattleStage::MoveToRow(IUnit& unit, int row)
{
    Engine::SceneObject& object = ObjectOf(unit.View());
    object.SetParent(&RowOf(row));
    // Within a row, the unit that came last lies in front.
    object.ToFront();
}

void BattleStage::ShowObstacle(const ObstacleWithGraphic& obstacle, const Cell& origin)
{
    ObstaclePrefab& placed = Engine::MakeCopy(*obstacle.Obstacle->Prefab, &RowOf(origin.OffsetCoord().y));
    placed.Image->SetPicture(obstacle.Graphic);
    placed.Owner().GetPlace().SetLocalScale(glm::vec3(1.0f));
    placed.Owner().GetPlace().SetPosition(origin.Position());
    m_Obstacles.push_back(&placed);
}

void BattleStage::ClearObstacles()
{
    for (const Engine::Ref<ObstaclePrefab>& obstacle : std::exchange(m_Obstacles, {}))
        if (obstacle)
            Engine::Destroy(&obstacle->Owner());
}

float BattleStage::Play(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& on, const Engine::Sprite* sprite)
{
    // Without an effect or a graphic root nothing is played, and the caller gets a wait of zero.
    Engine::SceneObject* root = on.View().UnitGraphicRoot();
    if (!effect || !root)
        return 0.0f;
    UnitEffectPrefab& playing = UnitEffectsPool::Instance->GetEffect(*effect, *root);
    if (sprite)
        playing.SetSprite(sprite);
    return playing.WaitTime();
}

float BattleStage::Play(const Engine::Ref<UnitEffectPrefab>& effect, const Cell& on)
{
    if (!effect)
        return 0.0f;
    UnitEffectPrefab& playing = UnitEffectsPool::Instance->GetEffect(*effect, RowOf(on.OffsetCoord().y));
    playing.Owner().GetPlace().SetPosition(on.Position());
    return playing.WaitTime();
}

}
