#pragma once

#include <vector>

#include "Packages/Services/IService.h"

namespace Vardun
{

class Hero;

/// The heroes that a player can have.
class IHeroCardsService : public virtual Orlamet::IService
{
public:
    virtual const std::vector<const Hero*>& GetAll() const = 0;
};

class HeroCardsService final : public IHeroCardsService
{
public:
    const std::vector<const Hero*>& GetAll() const override;
};

}
