/*
 * Shows how many units of a stack are alive and how far the next one has healed. SetUnit draws the
 * count, and Follow ties the panel to one timer at a time, whose events then redraw count and
 * fill. OnHealing tells listeners when the count has changed or healing has ended.
 */
#include "Game/Cards/Screens/Army/UnitCardHealthPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Player/Healing/UnitHealingTimer.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::UnitCardHealthPanel);

namespace Vardun
{

void UnitCardHealthPanel::SetUnit(int unitsAlive, int cardCount)
{
    constexpr int Wounded = 0;
    constexpr int Whole = -1; // has no colour of its own
    const bool isWounded = unitsAlive < cardCount;
    // TimerMoved compares with this to notice that a unit has recovered.
    m_Alive = unitsAlive;

    // 3 of 5 shows an empty fill, 5 of 5 and 0 of 0 hide it.
    ShowFill(cardCount == 0 || isWounded ? 0.0f : 1.0f, unitsAlive != cardCount);
    WriteOn(CountText,
            unitsAlive == cardCount ? std::to_string(unitsAlive) : Engine::Format("{0}/{1}", unitsAlive, cardCount));
    if (TextColor && CountText)
        CountText->SetTint(TextColor->GetColor(isWounded ? Wounded : Whole));
    ShowIf(Wounds, isWounded);
    // 3 of 5 gives 0.6. Being wounded means that the maximum is above the count, so with a count
    // of 0 or more it cannot be zero.
    if (Wounds && isWounded)
        Wounds->SetValue(static_cast<float>(unitsAlive) / static_cast<float>(cardCount));
}

void UnitCardHealthPanel::SetUnit(const CardUnitStack& stack)
{
    SetUnit(stack.Count, stack.MaxCount);
}

void UnitCardHealthPanel::UpdateHealthTimer(float timeToheal)
{
    ShowFill(timeToheal, timeToheal > 0.0f);
}

void UnitCardHealthPanel::ShowFill(float value, bool isShown)
{
    // With ReverseFill a value of 0.25 is drawn as 0.75.
    CountFill->SetFillAmount(ReverseFill ? 1.0f - value : value);
    ShowIf(CountFill, isShown);
}

void UnitCardHealthPanel::Follow(std::shared_ptr<UnitHealingTimer> timer)
{
    // The old timer must forget this panel before it is replaced, or it would keep drawing here.
    if (m_Timer)
    {
        m_Timer->OnTimerUpdate.Remove(this, &UnitCardHealthPanel::TimerMoved);
        m_Timer->OnHealed.Remove(this, &UnitCardHealthPanel::Healed);
    }
    m_Timer = std::move(timer);
    if (m_Timer)
    {
        m_Timer->OnTimerUpdate.Add(this, &UnitCardHealthPanel::TimerMoved);
        m_Timer->OnHealed.Add(this, &UnitCardHealthPanel::Healed);
    }
}

void UnitCardHealthPanel::TimerMoved(const HealthTimerUpdateParams& progress)
{
    // Timer updates that leave the count alone move just the fill, and spare the listeners a new
    // calculation.
    if (progress.Stack->Count != m_Alive)
    {
        SetUnit(*progress.Stack);
        OnHealing();
    }
    // Has to follow SetUnit, which resets the fill.
    UpdateHealthTimer(progress.OneCountTimerPortion);
}

void UnitCardHealthPanel::Healed(CardUnitStack& stack)
{
    SetUnit(stack);
    // SetUnit hides the fill of a whole stack; this shows it again, full.
    UpdateHealthTimer(1.0f);
    Follow(nullptr);
    OnHealing();
}

}
