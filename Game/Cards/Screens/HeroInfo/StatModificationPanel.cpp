/*
 * Shows the points that a hero has left and turns a press into the number of a stat. Buttons()
 * fixes the order: Created numbers the presses by it, and SetStatAdittion asks the hero for his
 * stats by it. Both count from 1, so a button moved in that list changes which stat it raises.
 */
#include "Game/Cards/Screens/HeroInfo/StatModificationPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::StatModificationPanel);

namespace Vardun
{

std::array<Engine::Button*, 5> StatModificationPanel::Buttons() const
{
    return {&*AttackButton, &*DefenseButton, &*LuckButton, &*LeadershipButtonButton, &*MagicButtonButton};
}

void StatModificationPanel::Created()
{
    int stat = 0;
    // The capture is worked out as each lambda is made, so the attack button keeps 1 and the magic
    // button 5.
    for (Engine::Button* button : Buttons())
        button->OnClick.Add(this, [this, stat = ++stat] { OnStatAdd(stat); });
}

void StatModificationPanel::SetStatAdittion(const IPlayerHero& hero, bool additionAvaliable)
{
    Owner().SetActive(additionAvaliable);
    WriteOn(StatsToDistribute, additionAvaliable ? hero.StatsToDistribute : 0);
    if (!additionAvaliable)
        return;

    // Must keep the order of Buttons(), since one index serves both.
    const std::array animators = {AttackButtonAnimator, DefenseButtonAnimator, LuckButtonAnimator,
                                  LeadershipButtonButtonAnimator, MagicButtonButtonAnimator};
    for (int i = 0; i < std::ssize(animators); i++)
    {
        const auto [value, most] = hero.GetStat(i + 1);
        Buttons()[i]->SetUsable(value < most);
        if (animators[i])
            animators[i]->SetOn(value < most);
    }
}

}
