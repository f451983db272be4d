#pragma once

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

struct GameProductEventArgs;

/// Tells the player that the store has not sold something, unless he has thought better of it himself.
void TellOfPurchaseFailure(Orlamet::IScreenHolder& screens, const GameProductEventArgs& failure);

}
