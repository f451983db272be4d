#include "Game/Home/BattleScreen.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::BattleScreen);
