/*
 * Maps a unit statistic to its sprite; storage comes from the repository base, and the sprites are
 * held as plain pointers.
 */
#pragma once

#include "Game/Cards/Units/UnitStats.h"
#include "Packages/ScriptableAssets/ScriptableRepository.h"

namespace Vardun
{

using UnitStatTypeGraphic = Orlamet::KeyValueObject<UnitStatType, const Engine::Sprite*>;

/// The icon of each statistic of a unit.
class UnitStatGraphic final : public Orlamet::ScriptableRepository<UnitStatType, const Engine::Sprite*>
{
    BOOST_DESCRIBE_CLASS(UnitStatGraphic, (ScriptableRepository), (), (), ())
};

}
