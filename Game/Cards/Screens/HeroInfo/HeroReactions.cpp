/*
 * Plays the two celebrations of the hero popup after the hero's data has already changed. Each
 * first puts the old look back, then animates towards the new one. Both end in a Finish that also
 * serves cancellation, so it must leave the final look from whatever step was reached.
 */
#include "Game/Cards/Screens/HeroInfo/HeroReactions.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Particles/CanvasParticles.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Canvas.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Details/AbilityPrefab.h"
#include "Game/Cards/Screens/Details/CardDetail.h"
#include "Game/Cards/Screens/HeroInfo/AbilityDetailsPanel.h"
#include "Game/Cards/Screens/HeroInfo/AbilityLevelsPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"

namespace Vardun
{

Engine::Task<> RankUpHeroReaction::OnExecute()
{
    m_Screen.m_InputBlocker->SetActive(true);
    // The refreshed popup already shows the new ability as open, so it is locked again for the
    // animation to unlock.
    m_Widget = FindUnlocked();
    if (m_Widget)
        m_Widget->SetLocked(true);
    // Usable means that the stats tab is closed; the celebration starts there.
    if (m_Screen.m_StatsButton->IsUsable())
    {
        m_Screen.NavigateStats();
        co_await Engine::WaitGame(0.1f);
    }
    Engine::Sounds::Play("LevelUp");
    m_Screen.CardDetails->Celebrate();
    PlayIfSet(m_Screen.m_MaxLevelIncreasePS);
    if (m_Widget)
    {
        co_await Engine::WaitGame(1.5f);
        m_Screen.NavigateAbilities();
        co_await Engine::WaitGame(0.2f);
        co_await AnimateUnlock();
    }
    Finish();
}

AbilityPrefab* RankUpHeroReaction::FindUnlocked() const
{
    // Looks for an exact match: reaching rank 3 finds the first ability with UnlockRank 3, not
    // those opened earlier.
    for (const HeroAbility& ability : m_Hero.Abilities)
        if (ability.Settings->UnlockRank == m_Hero.Rank())
            return m_Screen.WidgetOf(ability);
    return nullptr;
}

Engine::Tween RankUpHeroReaction::AnimateUnlock()
{
    Engine::Place& widget = m_Widget->Owner().GetPlace();
    m_Fade = &m_Widget->Overlay->Add<Engine::FadeGroup>();

    Engine::TweenChain steps;
    if (const Engine::Ref<Engine::SceneObject> lock = m_Widget->Overlay->Child("Lock"))
        steps.Append(Engine::TurnTo(lock->GetPlace(), 35.0f, 0.45f)).Call([lock] {
            ShowIf(lock, false);
            Engine::Sounds::Play("ChestOpen");
        });
    // Fading and growing start together; the widget shrinks back once the longer fade of 0.6 is
    // over.
    steps.Append(Engine::FadeTo(*m_Fade, 0.0f, 0.6f)).Join(Engine::ScaleTo(widget, 1.3f, 0.4f));
    steps.Append(Engine::ScaleTo(widget, 1.0f, 0.4f));
    m_Unlocking = steps;
    return steps;
}

void RankUpHeroReaction::Finish()
{
    // A cancelled animation may stop anywhere, so it is killed before scale and lock are set to
    // their final values.
    m_Unlocking.Kill();
    Engine::Destroy(m_Fade.Get());
    if (m_Widget)
    {
        m_Widget->Owner().GetPlace().SetLocalScale(1.0f);
        m_Widget->SetLocked(false);
        if (!m_IsCancellation)
        {
            m_Widget->Click();
            m_Screen.AbilityDetails->UpgradeButton().Rest(0.8f); // it lies where he has tapped for the rank
        }
    }
    // Stays on until after the click, because HandleAbilityClick cancels the running reaction when
    // the blocker is off.
    m_Screen.m_InputBlocker->SetActive(false);
}

Engine::Task<> AbilityLevelUpReaction::OnExecute()
{
    AbilityDetailsPanel& details = *m_Screen.AbilityDetails;
    const auto& rows = details.LevelsPanel->Instances();
    const auto row = std::ranges::find(rows, m_Ability.AbilityLevel, &AbilityLevelRow::Level);
    // Leaves m_Row empty, so Finish has nothing to do.
    if (row == rows.end())
        co_return;

    m_Row = *row;
    m_Row->SetState(AbilityLevelState::Available);
    m_Row->AnimateLevelUp();
    // For an ability that has just reached level 3, the text of level 2 stays up until Finish
    // writes that of level 3.
    details.SetDescription(m_Hero, m_Ability.AbilityLevel - 1);
    Engine::CanvasParticles& effect = Engine::MakeCopy(*m_Screen.m_AbilityLevelUpPrefab, &m_Row->Owner());
    m_Effect = &effect.Owner();
    effect.Play();
    Engine::Sounds::Play("LevelUp");
    co_await Engine::WaitGame(0.55f);

    Finish();
    // Starts after Finish, so it is the new text that shrinks into place.
    Engine::ScaleTo(details.Description().Rect(), 1.0f, 0.3f).From(1.2f);
}

void AbilityLevelUpReaction::Finish()
{
    if (!m_Row)
        return;
    m_Screen.AbilityDetails->SetDescription(m_Hero, m_Ability.AbilityLevel);
    m_Row->SetState(AbilityLevelState::Purchased);
    Engine::Destroy(m_Effect.Get());
}

}
