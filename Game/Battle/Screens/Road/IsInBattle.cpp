/*
 * Tells whether the player is in a battle by what comes first in the screen stack: a battle screen
 * or one of the other main places.
 */
#include "Game/Battle/Screens/Road/IsInBattle.h"

#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Battle/Screens/Road/PreFightPopup.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

bool IsInBattle(const Orlamet::IScreenHolder& screens)
{
    static const std::array battle{&Engine::TypeOf<PreFightPopup>(), &Engine::TypeOf<CombatScreen>(),
                                   &Engine::TypeOf<CombatFinishedPopup>()};
    static const std::array elsewhere{&Engine::TypeOf<BattleScreen>(), &Engine::TypeOf<MapScreen>(),
                                      &Engine::TypeOf<CardManagmentScreen>(), &Engine::TypeOf<ShopScreen>()};
    // Named, because both searches must run over one vector for their iterators to be comparable.
    const std::vector stack = screens.GetStackToBe();
    // A search without a match gives the end. With the finished popup at 0 and the map at 1, 0 < 1
    // is true; with the shop at 0 and the popup at 1 it is false, as it is when neither kind is
    // there.
    return std::ranges::find_first_of(stack, battle) < std::ranges::find_first_of(stack, elsewhere);
}

}
