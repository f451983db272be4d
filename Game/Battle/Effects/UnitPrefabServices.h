#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Ref.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class BattleContext;
class IUnit;
class IUnitTemplate;
class ProjectilePrefab;
class UnitCard;
class UnitEffectPrefab;

struct UnitPrefabDefinition
{
    const UnitCard* Unit = nullptr;
    Engine::Ref<UnitEffectPrefab> Effect;
};

BOOST_DESCRIBE_STRUCT(UnitPrefabDefinition, (), (Unit, Effect))

/// Which effect belongs to which unit kind.
class UnitPrefabServire : public Engine::Asset
{
public:
    Engine::Ref<UnitEffectPrefab> DefaultPrrefab;
    std::vector<UnitPrefabDefinition> Owerrides; // the first one for a kind counts

    const Engine::Ref<UnitEffectPrefab>& GetPrefab(const IUnitTemplate& unit) const;

private:
    BOOST_DESCRIBE_CLASS(UnitPrefabServire, (Engine::Asset), (DefaultPrrefab, Owerrides), (), ())
};

/// What the blow of a kind looks like on the unit it strikes.
class AttackEffectPrefabService final : public UnitPrefabServire
{
    BOOST_DESCRIBE_CLASS(AttackEffectPrefabService, (UnitPrefabServire), (), (), ())
};

/// What is seen on a unit of a kind when one of its abilities works.
class CombatEffectPrefabService final : public UnitPrefabServire
{
public:
    /// Shows it, with the ability's icon; gives the seconds to wait for it.
    float Trigger(BattleContext& context, IUnit& unit, const Engine::Sprite* icon) const;

private:
    BOOST_DESCRIBE_CLASS(CombatEffectPrefabService, (UnitPrefabServire), (), (), ())
};

struct ProjectilePrefabDefinition
{
    const UnitCard* Unit = nullptr;
    Engine::Ref<ProjectilePrefab> Projectile;
};

BOOST_DESCRIBE_STRUCT(ProjectilePrefabDefinition, (), (Unit, Projectile))

/// What a unit kind shoots with.
class ProjectilePrefabService final : public Engine::Asset
{
public:
    Engine::Ref<ProjectilePrefab> DefaultProjectile;
    std::vector<ProjectilePrefabDefinition> Projecitles; // the first one for a kind counts

    const Engine::Ref<ProjectilePrefab>& GetProjectile(const IUnitTemplate& unit) const;

private:
    BOOST_DESCRIBE_CLASS(ProjectilePrefabService, (Engine::Asset), (DefaultProjectile, Projecitles), (), ())
};

}
