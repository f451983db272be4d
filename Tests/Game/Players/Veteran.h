#pragma once

#include "Tests/Game/Players/Hands.h"

/// Profiles that it would take weeks to play, made in a moment from a game that has skipped its beginning. Tutorials
/// are on afterwards, and the player is at home.
namespace Vardun::Veteran
{

/// A few arenas and maps into the game. The lessons about battles, chests and cards are still to come.
void MakeMiddling(Hands& player);
/// He has everything, has been everywhere, and has left his trace in the saved records.
void MakeFinished(Hands& player);
/// Now he also has what is saved only for a short while: rewards that wait for their popup, wounded soldiers, a key.
void LeaveThingsOpen();

}
