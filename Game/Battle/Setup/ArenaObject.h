/*
 * Describes an arena as a content asset: public fields without behaviour, listed for reflection.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class Fraction;

/// A place where battles are fought.
class ArenaObject : public Engine::Asset
{
public:
    int Id = 0;
    Orlamet::TextReference Name;
    const Engine::Sprite* Icon = nullptr;
    // The type is qualified because the member bears the same name, which would otherwise hide it
    // inside the class.
    const Vardun::Fraction* Fraction = nullptr; // whose colours its crest wears
    const Engine::Sprite* MapBackground = nullptr;
    const Engine::Sprite* BattleGround = nullptr;

private:
    BOOST_DESCRIBE_CLASS(ArenaObject, (Engine::Asset), (Id, Name, Icon, Fraction, MapBackground, BattleGround), (), ())
};

}
