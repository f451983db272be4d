#include "Game/Battle/Screens/BattleView.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Battle/Effects/AdjustableRange.h"
#include "Game/Battle/Effects/CombatTexts.h"
#include "Game/Battle/Effects/ScreenEffect.h"
#include "Game/Battle/Effects/TargettedEffectPrefab.h"
#include "Game/Battle/Grid/CellList.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Views/VardunCardUnit.h"
#include "Game/Cards/Units/IUnitTemplate.h"
#include "Packages/Utilities/Objects/Rectangles.h"

ENGINE_TYPE(Vardun::BattleView);

namespace Vardun
{

/// There is no pool before the field is shown for the first time.
template <class Pool>
static void TakeBackAll()
{
    if (Pool::Instance)
        Pool::Instance->ReleaseAll();
}

void BattleView::ClearEffects()
{
    TakeBackAll<UnitEffectsPool>();
    TakeBackAll<ProjectilePrefabPool>();
    TakeBackAll<TextInfoPrefabPool>();
}

void BattleView::Prepare(const CellList& cells)
{
    ClearEffects();
    for (const Engine::Ref<VardunCardUnit>& view : std::exchange(m_Falling, {}))
        if (view)
            PutAway(*view);
    for (const Cell* cell : cells)
        Row(cell->OffsetCoord().y);
}

Engine::SceneObject& BattleView::Row(int row)
{
    while (Rows->Children().Count() <= row)
    {
        Engine::SceneObject& next =
            Engine::MakeObject("Row " + std::to_string(Rows->Children().Count() + 1), Rows.Get());
        Orlamet::SetFillParent(&next.Add<Engine::UIPlace>());
    }
    return *Rows->Children()[row];
}

IUnitView* BattleView::TakeUnitView(const IUnitTemplate& unitTemplate)
{
    const auto* prefab = dynamic_cast<const VardunCardUnit*>(unitTemplate.Prefab());
    if (!prefab)
        prefab = (unitTemplate.UnitSize() < 2 ? UnitPrefab : LargeUnitPrefab).Get();
    VardunCardUnit* view = m_Free[prefab].Take();
    if (!view)
    {
        view = &Engine::MakeCopy(*prefab, &Row(0));
        m_Prefabs[view] = prefab;
    }
    view->Owner().SetActive(true);
    return view;
}

void BattleView::ReturnUnitView(IUnitView& view)
{
    auto& returned = dynamic_cast<VardunCardUnit&>(view);
    if (!returned.HasFallen() || !IsWorking())
        return PutAway(returned);
    m_Falling.push_back(&returned);
    Engine::RunOn(*this, BuryLater(&returned));
}

Engine::Task<> BattleView::BuryLater(Engine::Ref<VardunCardUnit> view)
{
    co_await view->Fall();
    if (view && std::erase(m_Falling, view) != 0)
        PutAway(*view);
}

void BattleView::PutAway(VardunCardUnit& view)
{
    view.Clear();
    view.Owner().SetActive(false);
    m_Free[m_Prefabs.at(&view)].Add(view);
}

void BattleView::MoveToRow(IUnit& unit, int row)
{
    auto& view = dynamic_cast<VardunCardUnit&>(unit.View());
    view.Owner().SetParent(&Row(row), Engine::Keep::LocalPlace);
    view.Owner().ToFront();
}

void BattleView::ShowObstacle(const ObstacleWithGraphic& obstacle, const Cell& origin)
{
    if (!obstacle.Obstacle->Prefab)
        return;
    ObstaclePrefab& shown = Engine::MakeCopy(*obstacle.Obstacle->Prefab, &Row(origin.OffsetCoord().y));
    shown.Image->SetPicture(obstacle.Graphic);
    shown.Image->Rect().SetPivot(obstacle.Pivot);
    if (obstacle.Graphic)
        shown.Image->Rect().Resize(obstacle.Graphic->Size() * obstacle.Scale);
    shown.Owner().GetPlace().SetPosition(origin.Position());
    m_Obstacles.push_back(&shown.Owner());
}

void BattleView::ClearObstacles()
{
    for (const Engine::Ref<Engine::SceneObject>& obstacle : std::exchange(m_Obstacles, {}))
        Engine::Destroy(obstacle.Get());
}

float BattleView::Play(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& on, const Engine::Sprite* sprite)
{
    return PlayAt(effect, on.View().UnitGraphicRoot(), sprite);
}

float BattleView::Play(const Engine::Ref<UnitEffectPrefab>& effect, const Cell& on)
{
    return Send(effect, nullptr, on.GraphicRoot(), {});
}

float BattleView::PlayAt(const Engine::Ref<UnitEffectPrefab>& effect, Engine::SceneObject* at,
                         const Engine::Sprite* sprite)
{
    if (!effect || !at)
        return 0.0f;
    UnitEffectPrefab& shown = UnitEffectsPool::Instance->GetEffect(*effect, *at);
    if (sprite)
        shown.SetSprite(sprite);
    return shown.WaitTime();
}

float BattleView::Send(const Engine::Ref<UnitEffectPrefab>& effect, Engine::SceneObject* from, Engine::SceneObject* to,
                       const EffectSetup& setup)
{
    if (!effect || !to)
        return 0.0f;
    UnitEffectPrefab& shown = UnitEffectsPool::Instance->GetEffect(*effect, *EffectsParent);
    if (setup.Icon)
        shown.SetSprite(setup.Icon);
    if (auto* adjustable = shown.Owner().Get<IAdjustableRange>(); adjustable && setup.Range > 0)
        adjustable->SetRange(setup.Range);

    auto* targeted = dynamic_cast<ITargetedEffect*>(&shown);
    Engine::SceneObject& start = targeted && from ? *from : *to;
    shown.Owner().GetPlace().SetPosition(start.GetPlace().Position());
    if (targeted)
        targeted->Trigger(start, *to);
    return shown.WaitTime();
}

void BattleView::Flash(float seconds, const Engine::Colour& colour)
{
    if (ScreenEffect::Instance)
        ScreenEffect::Instance->DoFade(seconds, colour);
}

void BattleView::Strike(const Engine::Ref<UnitEffectPrefab>& effect, IUnit& from, IUnit& target, bool flipped)
{
    Engine::SceneObject* start = from.View().UnitGraphicRoot();
    Engine::SceneObject* end = target.View().UnitGraphicRoot();
    if (!effect || !start || !end)
        return;
    // The roots are never mirrored, so the effect need not know who has turned around.
    UnitEffectPrefab& shown = UnitEffectsPool::Instance->GetEffect(*effect, *end);
    if (auto* targeted = dynamic_cast<ITargetedEffect*>(&shown))
        targeted->Trigger(*start, *end);
}

float BattleView::Shoot(const Engine::Ref<ProjectilePrefab>& projectile, IUnit& from, IUnit& target)
{
    Engine::SceneObject* start = from.View().UnitGraphicRoot();
    Engine::SceneObject* end = target.View().UnitGraphicRoot();
    if (!projectile || !start || !end)
        return 0.0f;
    const int front = std::max(from.FrontCell()->OffsetCoord().y, target.FrontCell()->OffsetCoord().y);
    ProjectilePrefab& shot = ProjectilePrefabPool::Instance->GetEffect(*projectile, Row(front));
    shot.SetOrientation(static_cast<int>(from.Orientation()));
    shot.Owner().GetPlace().SetPosition(start->GetPlace().Position());
    shot.LocalShoot(*end, glm::vec3(0.0f), glm::vec3(0.0f));
    return shot.WaitTime();
}

void BattleView::Shoot(const Engine::Ref<ProjectilePrefab>& projectile, const Cell& from, const Cell& to)
{
    ProjectilePrefab& shot = ProjectilePrefabPool::Instance->GetEffect(*projectile, *EffectsParent);
    shot.SetOrientation(to.Position().x < from.Position().x ? -1 : 1);
    shot.Owner().GetPlace().SetPosition(from.Position());
    shot.LocalShoot(*to.GraphicRoot(), glm::vec3(0.0f), glm::vec3(0.0f));
}

}
