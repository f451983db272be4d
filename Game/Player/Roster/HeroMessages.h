/*
 * Carries the hero of a level-up; Create fills the object that Instance() hands out and returns a
 * reference to it.
 */
#pragma once

#include <memory>

#include "Game/Core/StaticArgs.h"

namespace Vardun
{

class IPlayerHero;

/// A hero has reached another level.
struct HeroLevelUpArgs : StaticArgs<HeroLevelUpArgs>
{
    std::shared_ptr<IPlayerHero> Hero;

    static const HeroLevelUpArgs& Create(std::shared_ptr<IPlayerHero> hero)
    {
        HeroLevelUpArgs& args = Instance();
        args.Hero = std::move(hero);
        return args;
    }
};

}
