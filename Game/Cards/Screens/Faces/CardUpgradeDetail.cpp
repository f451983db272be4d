/*
 * Switches all of a card's upgrade marks on or off together; the overload that takes a card only
 * asks whether it is upgradable.
 */
#include "Game/Cards/Screens/Faces/CardUpgradeDetail.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::CardUpgradeDetail);

namespace Vardun
{

void CardUpgradeDetail::Show(const IConcreteCard& card)
{
    Show(card.IsUpgradable());
}

void CardUpgradeDetail::Show(bool upgradable)
{
    for (const Engine::Ref<Engine::SceneObject>& object : UpgradeObjects)
        ShowIf(object, upgradable);
}

}
