#include "Game/Battle/Screen/BattlefieldView.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Battle/Effects/TargettedEffectPrefab.h"
#include "Game/Battle/Grid/CellList.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Units/IUnit.h"
#include "Game/Units/IUnitTemplate.h"
#include "Game/Units/VardunCardUnit.h"

ENGINE_TYPE(Vardun::BattlefieldView);

namespace Vardun
{

void BattlefieldView::Prepare(const CellList& cells)
{
    int rows = 0;
    for (const Cell* cell : cells)
        rows = std::max(rows, cell->OffsetCoord().y + 1);
    if (static_cast<int>(m_CanvasRows.size()) == rows)
        return;
    for (const auto& row : std::exchange(m_CanvasRows, {}))
        Engine::Destroy(row.Get());
    for (int row = 0; row < rows; row++)
    {
        Engine::SceneObject& object = Engine::MakeObject("Row " + std::to_string(row + 1), CanvasParent.Get());
        m_CanvasRows.push_back(&object);
    }
}

Engine::SceneObject& BattlefieldView::Row(int row) const
{
    return *m_CanvasRows.at(static_cast<std::size_t>(row));
}

IUnitView* BattlefieldView::TakeUnitView(const IUnitTemplate& unitTemplate)
{
    const IUnitView* prefab = unitTemplate.Prefab();
    if (!prefab)
        return nullptr;
    VardunCardUnit* view = m_Free[prefab].Take();
    if (!view)
        view = &Engine::MakeCopy(dynamic_cast<const VardunCardUnit&>(*prefab), CanvasParent.Get(),
                                 Engine::Keep::LocalPlace, Engine::Copied::Inactive);
    view->Owner().SetActive(true);
    m_Figures.push_back({prefab, view});
    return view;
}

void BattlefieldView::ReturnUnitView(IUnitView& view)
{
    const auto figure =
        std::ranges::find_if(m_Figures, [&view](const Figure& taken) { return taken.View.Get() == &view; });
    if (figure == m_Figures.end())
        return;
    figure->View->Owner().SetActive(false);
    m_Free[figure->Template].Add(*figure->View);
    m_Figures.erase(figure);
}

void BattlefieldView::MoveToRow(IUnit& unit, int row)
{
    if (auto* view = dynamic_cast<VardunCardUnit*>(&unit.View()))
    {
        view->Owner().SetParent(&Row(row));
        view->Owner().ToFront();
    }
}

void BattlefieldView::ShowObstacle(const ObstacleWithGraphic& obstacle, const Cell& origin)
{
    ObstaclePrefab& shown = Engine::MakeCopy(*obstacle.Obstacle->Prefab, &Row(origin.OffsetCoord().y));
    shown.Image->SetPicture(obstacle.Graphic);
    shown.Owner().GetPlace().SetPosition(origin.Position());
    m_Obstacles.push_back(&shown);
}

void BattlefieldView::ClearObstacles()
{
    for (const auto& obstacle : std::exchange(m_Obstacles, {}))
        if (obstacle)
            Engine::Destroy(&obstacle->Owner());
}

float BattlefieldView::Play(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& on, const Engine::Sprite* sprite)
{
    Engine::SceneObject* root = on.View().UnitGraphicRoot();
    if (!effect || !root)
        return 0.0f;
    UnitEffectPrefab& shown = UnitEffectsPool::Instance->GetEffect(*effect, *root);
    if (sprite)
        shown.SetSprite(sprite);
    return shown.WaitTime();
}

float BattlefieldView::Play(const Engine::Ref<UnitEffectPrefab>& effect, const Cell& on)
{
    if (!effect)
        return 0.0f;
    UnitEffectPrefab& shown = UnitEffectsPool::Instance->GetEffect(*effect, Row(on.OffsetCoord().y));
    shown.Owner().GetPlace().SetPosition(on.Position());
    return shown.WaitTime();
}

void BattlefieldView::Strike(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& from, IUnit& target, bool flipped)
{
    Engine::SceneObject* attacker = from.View().UnitGraphicRoot();
    Engine::SceneObject* root = target.View().UnitGraphicRoot();
    if (!effect || !attacker || !root)
        return;
    UnitEffectPrefab& shown = UnitEffectsPool::Instance->GetEffect(*effect, *root);
    if (auto* targetted = dynamic_cast<ITargetedEffect*>(&shown))
        targetted->Trigger(*attacker, *root);
    shown.SetFlipped(flipped);
}

float BattlefieldView::Shoot(const Engine::Ref<ProjectilePrefab>& projectile, IUnit& from, IUnit& target)
{
    auto* shooter = dynamic_cast<VardunCardUnit*>(&from.View());
    auto* aim = dynamic_cast<VardunCardUnit*>(&target.View());
    if (!projectile || !shooter || !aim)
        return 0.0f;
    // In front of both.
    const int row = std::max(from.FrontCell()->OffsetCoord().y, target.FrontCell()->OffsetCoord().y);
    ProjectilePrefab& shot = ProjectilePrefabPool::Instance->GetEffect(*projectile, Row(row));
    shot.SetOrientation(static_cast<int>(from.Orientation()));
    shot.Owner().GetPlace().SetPosition(shooter->Position());
    const glm::vec3 shift(0.0f, 0.65f * from.Template().UnitHeight(), 0.0f);
    shot.LocalShoot(aim->Owner(), shift, shift);
    return shot.WaitTime();
}

}
