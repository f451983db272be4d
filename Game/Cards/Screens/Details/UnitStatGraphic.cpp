/*
 * Holds only the ENGINE_TYPE line of the icon table.
 */
#include "Game/Cards/Screens/Details/UnitStatGraphic.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::UnitStatGraphic);
