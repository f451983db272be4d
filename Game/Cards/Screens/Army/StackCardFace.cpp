/*
 * Draws a stack's health, faction colour and power on a card, and keeps the power current while
 * the stack heals. SetStack has to come first, since ShowPower computes from the stack that it
 * stores.
 */
#include "Game/Cards/Screens/Army/StackCardFace.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Screens/Army/UnitCardHealthPanel.h"
#include "Game/Cards/Screens/Faces/ColorizeComponent.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Packages/Utilities/Text/NumberTexts.h"

ENGINE_TYPE(Vardun::StackCardFace);

namespace Vardun
{

void StackCardFace::SetStack(const ArmyStackCard& card)
{
    m_StackCard = card;
    // Without this the timer of the previous stack would go on drawing its progress over the new
    // one.
    CardHealthPanel->Follow(nullptr);
    CardHealthPanel->SetUnit(*card.Stack);
    const Fraction* faction = card.Stack->CardTemplate().UnitFraction();
    if (UnitFractionColors && faction)
        UnitFractionColors->Show(faction->Color);
}

void StackCardFace::SetCardPower(float score)
{
    m_CardPower = score;
    WriteOn(Power, Orlamet::ToLargeNumberString(score));
}

void StackCardFace::ShowPower(const IPowerCalculatorService& calculator)
{
    // Runs again at each healing step, so the calculator must outlive this handler.
    const auto show = [this, &calculator] {
        SetCardPower(calculator.ComputeUnitScore(*m_StackCard.Stack, m_StackCard.Card->CurrentState().Level));
    };
    show();
    // A face is shown many times; clearing first keeps one handler instead of one more per call.
    CardHealthPanel->OnHealing.Clear();
    CardHealthPanel->OnHealing.Add(show);
}

void StackCardFace::SetHealingTimer(std::shared_ptr<UnitHealingTimer> healTimer)
{
    CardHealthPanel->Follow(std::move(healTimer));
}

}
