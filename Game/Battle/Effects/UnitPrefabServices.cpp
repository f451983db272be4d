/*
 * Picks prefabs by unit kind, for effects and for projectiles. Both lookups go through Choose,
 * which compares card ids with the template's id and falls back to the service's default.
 * CombatEffectPrefabService also hands the chosen prefab to the battle's view and passes on the
 * seconds to wait.
 */
#include "Game/Battle/Effects/UnitPrefabServices.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/TargettedEffectPrefab.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/UnitCard.h"

ENGINE_TYPE(Vardun::UnitPrefabDefinition);
ENGINE_TYPE(Vardun::ProjectilePrefabDefinition);
ENGINE_TYPE(Vardun::UnitPrefabServire);
ENGINE_TYPE(Vardun::AttackEffectPrefabService);
ENGINE_TYPE(Vardun::CombatEffectPrefabService);
ENGINE_TYPE(Vardun::ProjectilePrefabService);

namespace Vardun
{

/// The one made for the kind, or the usual one.
template <class T, class Definition>
static const Engine::Ref<T>& Choose(const std::vector<Definition>& definitions, Engine::Ref<T> Definition::* prefab,
                                    const Engine::Ref<T>& usual, const IUnitTemplate& unit)
{
    // Entries without a card are skipped. A matching entry counts even if its prefab is empty: the
    // usual one is for kinds without an entry.
    const auto own = std::ranges::find_if(definitions, [&unit](const Definition& definition) {
        return definition.Unit && definition.Unit->Id() == unit.Id();
    });
    // The result refers into the list itself, so it must not be kept across a change to that list.
    return own == definitions.end() ? usual : (*own).*prefab;
}

const Engine::Ref<UnitEffectPrefab>& UnitPrefabServire::GetPrefab(const IUnitTemplate& unit) const
{
    return Choose(Owerrides, &UnitPrefabDefinition::Effect, DefaultPrrefab, unit);
}

float CombatEffectPrefabService::Trigger(BattleContext& context, IUnit& unit, const Engine::Sprite* icon) const
{
    return context.View.Play(GetPrefab(unit.Template()), unit, icon);
}

const Engine::Ref<ProjectilePrefab>& ProjectilePrefabService::GetProjectile(const IUnitTemplate& unit) const
{
    return Choose(Projecitles, &ProjectilePrefabDefinition::Projectile, DefaultProjectile, unit);
}

}
