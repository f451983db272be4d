#pragma once

namespace Orlamet
{
class Screen;
}

namespace Vardun
{

class GameCurrency;

/// The player is short of a currency: the shop opens where it is sold, and the popup closes.
void GoToShop(Orlamet::Screen& popup, const GameCurrency& currency);

}
