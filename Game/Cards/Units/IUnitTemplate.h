#pragma once

#include <memory>
#include <string>

#include "Game/Cards/ScriptableGameCard.h"

namespace Vardun
{

class Fraction;
class IUnitView;
struct UnitStats;

/// The unit classes: swordsman, archer, rider …
class UnitType : public GameCardType
{
public:
    bool Ranged = false;
    bool Flying = false;

private:
    BOOST_DESCRIBE_CLASS(UnitType, (GameCardType), (Ranged, Flying), (), ())
};

struct UnitSkin
{
    const Engine::Sprite* UnitSprite = nullptr;
};

BOOST_DESCRIBE_STRUCT(UnitSkin, (), (UnitSprite))

/// A unit kind at a level. Nobody changes it; two stacks are of one kind when they share this very object, or at least
/// its id.
class IUnitTemplate
{
public:
    virtual ~IUnitTemplate() = default;

    virtual int Id() const = 0;
    virtual std::string Name() const = 0;
    /// Cells in a row: 1, or 2 for the large ones.
    virtual int UnitSize() const = 0;
    virtual int Rarity() const = 0;
    virtual const Engine::Sprite* Icon() const = 0;
    virtual const Vardun::UnitSkin& UnitSkin() const = 0;
    virtual const Vardun::UnitType* UnitType() const = 0;
    virtual const Fraction* UnitFraction() const = 0;
    virtual float UnitHeight() const = 0;
    virtual const UnitStats& CurrentStats() const = 0;
    /// The template of what the player sees; may be none.
    virtual const IUnitView* Prefab() const = 0;
    virtual int Level() const = 0;
};

using UnitTemplatePtr = std::shared_ptr<const IUnitTemplate>;

}
