#pragma once

#include "Game/Cards/Screens/Details/CardScreenNavigationData.h"

namespace Vardun
{

/// Hears what the player does to a hero in the popup.
class IHeroCardInfoListener
{
public:
    virtual ~IHeroCardInfoListener() = default;

    virtual void OnStatAdd(const IPlayerHero& hero, int stat) = 0;
    /// The rank-up was asked for, whatever came of it.
    virtual void OnHeroUpgraded(const IPlayerHero& hero) = 0;
};

struct HeroCardInfoScreenData : CardScreenNavigationData
{
    std::shared_ptr<IPlayerHero> Hero;
    Engine::Ref<IHeroCardInfoListener> CardInfoListener;
};

}
