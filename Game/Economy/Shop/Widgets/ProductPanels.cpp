/*
 * Holds the ENGINE_TYPE lines of the panels; their code is in the header.
 */
#include "Game/Economy/Shop/Widgets/ProductPanels.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::InAppShopProductPanel);
ENGINE_TYPE(Vardun::InGameChestProductPanel);
ENGINE_TYPE(Vardun::InGameExchangeProductPanel);
