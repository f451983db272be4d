/*
 * Holds only the type entry of TouchArea, whose Build adds no corners.
 */
#include "Engine/UI/TouchArea.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Engine::TouchArea);
