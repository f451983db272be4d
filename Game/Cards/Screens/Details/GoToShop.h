#pragma once

namespace Orlamet
{
class Screen;
}

namespace Vardun
{

class GameCurrency;

/// The player is short of a currency: the popup closes, and the shop opens where it is sold. Nothing happens when he
/// has come by it meanwhile. It goes by the same command as a counter's plus, so the shop stays shut before the first
/// arena, when it has no tabs to leave it by.
void GoToShop(Orlamet::Screen& popup, const GameCurrency* lacking);

}
