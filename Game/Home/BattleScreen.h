#pragma once

#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

/// The home screen, from where the player goes into battle.
class BattleScreen final : public Orlamet::ScreenView<BattleScreen>
{
    BOOST_DESCRIBE_CLASS(BattleScreen, (View), (), (), ())
};

}
