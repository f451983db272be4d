#pragma once

#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"
#include "Game/Economy/Shop/Screens/SchopItemDetailPopup.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

/// Tells leaving a shop from covering it with a popup that belongs to a purchase.
class ShopScreenVisibleResolver
{
public:
    /// When it was last hidden; true before it was first shown.
    bool WasShopExited() const { return m_WasShopExited; }

    void OnScreenHide(const Orlamet::IScreenHolder& screens)
    {
        m_WasShopExited =
            !screens.GetOnStack<SchopItemDetailPopup>(true) && !screens.GetOnStack<ChestRewardPopup>(true);
    }

private:
    bool m_WasShopExited = true;
};

}
