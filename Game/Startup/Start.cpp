#include "Game/Startup/Start.h"

#include "Game/Preview/Preview.h"

namespace Vardun
{

void StartGame()
{
    Preview("Screens/Home");
}

}
