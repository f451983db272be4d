#include "Game/Core/Currencies/CurrencySettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CurrencySettings);
