/*
 * Closes a popup first and then publishes the lacking currency as a shop request; with null it
 * leaves the popup open.
 */
#include "Game/Cards/Screens/Details/GoToShop.h"

#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Screens/Screen.h"

namespace Vardun
{

void GoToShop(Orlamet::Screen& popup, const GameCurrency* lacking)
{
    if (!lacking)
        return;
    popup.CloseScreen();
    Orlamet::Messages::Publish(ChannelId::Shop::CURRENCY_REQUESTED, *lacking);
}

}
