#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

/// A faction of heroes and units.
class Fraction : public Engine::Asset
{
public:
    const Engine::Sprite* Icon = nullptr;
    Engine::Colour Color;

    int Id() const { return _id; }
    std::string Name() const { return _name.Value(); }
    /// Its own version of a picture that each faction has: `Art("tokens/token")`.
    const Engine::Sprite* Art(const std::string& picture) const;

private:
    Orlamet::TextReference _name;
    int _id = 0;

    BOOST_DESCRIBE_CLASS(Fraction, (Engine::Asset), (Icon, Color), (), (_name, _id))
};

}
