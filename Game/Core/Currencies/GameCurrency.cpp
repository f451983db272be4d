#include "Game/Core/Currencies/GameCurrency.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::GameCurrency);
