#include "Game/Battle/Heroes/BattleHero.h"

#include "Game/Cards/Heroes/Hero.h"

namespace Vardun
{

BattleHero::BattleHero(const Vardun::Hero* hero)
    : m_Hero(hero), m_Stats(hero ? hero->Stats.Clone() : HeroStats()), m_Properties(m_Stats)
{
}

}
