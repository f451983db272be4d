/*
 * Tells the player by a popup with one OK button that a purchase has failed, and does nothing when
 * the failure says he called it off.
 */
#include "Game/Economy/Shop/Screens/PurchaseFailure.h"

#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Economy/Shop/Products/GameProduct.h"
#include "Game/Economy/Shop/ShopTerms.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

void TellOfPurchaseFailure(Orlamet::IScreenHolder& screens, const GameProductEventArgs& failure)
{
    // The match is exact, so other messages, an empty one included, bring the popup.
    if (failure.Message != "User_Canceled")
        screens.Show(GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok,
                                              .Caption = LocalizedTerms::Shop::Failed_caption,
                                              .Description = LocalizedTerms::Shop::Failed});
}

}
