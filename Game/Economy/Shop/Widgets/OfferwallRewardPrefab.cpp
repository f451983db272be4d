/*
 * Holds only the ENGINE_TYPE line; the component's methods are inline.
 */
#include "Game/Economy/Shop/Widgets/OfferwallRewardPrefab.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::OfferwallRewardPrefab);
