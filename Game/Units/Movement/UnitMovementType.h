#pragma once

#include <memory>

#include "Engine/Animation/Ease.h"
#include "Engine/Content/Asset.h"
#include "Game/Units/Movement/IUnitMovement.h"

namespace Vardun
{

/// A way to move as designers set it up. Units move with copies of it.
class UnitMovementType : public Engine::Asset, public IUnitMovement
{
public:
    /// Seconds: a cell when walking, a world unit when flying. 0 jumps.
    float MovementSpeed = 0.0f;
    Engine::Ease MovmentAnimationCurve = Engine::Ease::Linear;

    std::unique_ptr<IUnitMovement> Create() const;
    void SetEnabled(bool enabled) override { m_Enabled = enabled; }

protected:
    bool m_Enabled = true;

    BOOST_DESCRIBE_CLASS(UnitMovementType, (Engine::Asset), (MovementSpeed, MovmentAnimationCurve), (), ())
};

}
