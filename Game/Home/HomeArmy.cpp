/*
 * Lays the army of the player's hero out on a fixed row of tokens. HomeArmy deals the stacks out
 * when it is shown and when their number changes, while each token watches the counts of its own
 * stack frame by frame.
 */
#include "Game/Home/HomeArmy.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(HomeArmyToken);
ENGINE_TYPE(HomeArmy);

void HomeArmyToken::SetStack(std::shared_ptr<const CardUnitStack> stack)
{
    m_Stack = std::move(stack);
    // Tests the member, because the parameter has been moved from and is empty by now.
    Owner().SetActive(m_Stack != nullptr);
    if (!m_Stack)
        return;
    m_Body->SetPicture(m_Stack->CardTemplate().UnitFraction()->Art("tokens/token"));
    m_Icon->SetPicture(m_Stack->CardTemplate().Icon());
    ShowCount();
}

void HomeArmyToken::EachFrame()
{
    // The label is touched only when a number differs from what was last shown, for instance when
    // 9 able and 1 missing become 10 and 0.
    if (m_Stack && m_Shown != std::pair(m_Stack->Count, m_Stack->Missing()))
        ShowCount();
}

void HomeArmyToken::ShowCount()
{
    m_Shown = {m_Stack->Count, m_Stack->Missing()};
    m_Count->SetText(std::to_string(m_Stack->Count));
    m_Count->SetTint(m_Stack->Missing() > 0 ? m_WoundedTint : Engine::Colour());
}

void HomeArmy::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Heroes);
}

/// A card from a chest may join while the table is in sight.
void HomeArmy::OnUpdate(float, bool)
{
    // Only the number of stacks is compared; changes within a stack are left to its token.
    if (m_StacksShown != m_Heroes->PlayerHero()->Units->Army().size())
        ShowArmy();
}

void HomeArmy::ShowArmy()
{
    const auto& stacks = m_Heroes->PlayerHero()->Units->Army();
    m_StacksShown = stacks.size();
    // Tokens beyond the last stack are cleared: with five tokens and three stacks, the last two
    // get null and vanish. Stacks beyond the last token are not shown.
    for (std::size_t i = 0; i < m_Tokens.size(); i++)
        m_Tokens[i]->SetStack(i < stacks.size() ? stacks[i] : nullptr);
}

}
