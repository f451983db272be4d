#pragma once

#include "Engine/Content/Asset.h"

namespace Orlamet
{
class IdBasedColor;
class IdBasedGraphic;
}

namespace Vardun
{

/// The marks that a picture table of the battlefield holds, by id.
enum class GridGraphics
{
    Walkable = 0,
    Enemy = 1,
    AttackMarker = 2,
    WalkMarker = 3,
    Friendly = 4
};

/// What the sides and the marks under units look like.
class UnitGraphicsConfiguration : public Engine::Asset
{
public:
    const Orlamet::IdBasedColor* PlayerColors = nullptr; // by side
    const Orlamet::IdBasedGraphic* GridGraphics = nullptr;

private:
    BOOST_DESCRIBE_CLASS(UnitGraphicsConfiguration, (Engine::Asset), (PlayerColors, GridGraphics), (), ())
};

}
