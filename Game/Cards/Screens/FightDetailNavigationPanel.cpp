/*
 * Switches the cards screen between its tabs. Navigate shows the objects of one tab, hides those
 * of the others, makes the open tab's button unusable and then tells the listeners. Initialize and
 * OnStart only pass the call on to the other components of the same owner.
 */
#include "Game/Cards/Screens/FightDetailNavigationPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::FightDetailNavigationPanel);

namespace Vardun
{

void FightDetailNavigationPanel::Initialize(IVardunGameContext& context)
{
    // The list contains this panel too; without the test below it would call itself without end.
    for (IInitializableContext* beside : Owner().GetAll<IInitializableContext>())
        if (beside != this)
            beside->Initialize(context);
}

void FightDetailNavigationPanel::OnStart()
{
    for (Orlamet::IStarteable* beside : Owner().GetAll<Orlamet::IStarteable>())
        if (beside != this)
            beside->OnStart();
}

Engine::Button* FightDetailNavigationPanel::GetButton(CardNavigationTab tab) const
{
    switch (tab)
    {
    case CardNavigationTab::Army:
        return ArmyButtn.Get();
    case CardNavigationTab::Spells:
        return SpellButton.Get();
    case CardNavigationTab::Vardun:
        return VardunButton.Get();
    }
    return nullptr;
}

const FightDetailNavigationPanel::Objects& FightDetailNavigationPanel::ObjectsOf(CardNavigationTab tab) const
{
    if (tab == CardNavigationTab::Army)
        return ArmyPanel;
    // Whatever is neither Army nor Spells gets the hero objects.
    return tab == CardNavigationTab::Spells ? SpellPanel : HeroPanel;
}

void FightDetailNavigationPanel::Navigate(CardNavigationTab tab)
{
    // A tab without a button changes nothing, and no listener is told.
    if (!GetButton(tab))
        return;
    // Stored before the event, so listeners that ask for ActiveTab get the new one.
    m_ActiveTab = tab;
    for (const auto each : {CardNavigationTab::Army, CardNavigationTab::Spells, CardNavigationTab::Vardun})
    {
        // The tabs are handled in turn, so an object listed under two of them would follow the
        // later one.
        for (const Engine::Ref<Engine::SceneObject>& object : ObjectsOf(each))
            ShowIf(object, each == tab);
        GetButton(each)->SetUsable(each != tab);
    }
    ChangeCardTab(tab);
}

}
