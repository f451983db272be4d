/*
 * Shows one level of an ability: its number, text, rank badge and state. SetData must come before
 * SetState, which uses the rank comparison stored there.
 */
#include "Game/Cards/Screens/HeroInfo/AbilityLevelRow.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::AbilityLevelRow);

namespace Vardun
{

void AbilityLevelRow::SetSelected(bool selected)
{
    ShowIf(m_Selector, selected);
}

void AbilityLevelRow::SetData(const IPlayerHero& hero, int unlockRank, int level, std::string description)
{
    m_LevelNumber = level;
    // A hero whose rank equals the unlock rank does not lack it.
    m_LacksRank = hero.Rank() < unlockRank;
    WriteOn(m_Level, level);
    WriteOn(m_Description, description);
    WriteOn(m_UnlockRankBadgeText, unlockRank);
}

void AbilityLevelRow::SetState(AbilityLevelState state)
{
    m_State = state;
    // A fade from AnimateLevelUp may still be running and would overwrite the full alpha set next.
    Engine::Tween::KillAll(*m_Obtained);
    m_Obtained->SetAlpha(1.0f);
    ShowIf(m_Obtained, state == AbilityLevelState::Purchased);
    ShowIf(m_Lock, state == AbilityLevelState::Locked);
    ShowIf(m_UnlockRankBadge, state == AbilityLevelState::Locked && m_LacksRank);
    m_Button->SetUsable(state != AbilityLevelState::Purchased);

    // The value of the state is the index, so the pictures must follow the order of the enum.
    const Engine::Sprite* picture = m_StateGraphics.at(static_cast<std::size_t>(state));
    m_StateImage->SetPicture(picture);
    // A state without a picture makes the image fully transparent.
    m_StateImage->SetAlpha(picture ? 1.0f : 0.0f);
}

void AbilityLevelRow::AnimateLevelUp()
{
    ShowIf(m_Obtained, true);
    // Only the mark fades in; the stored state, the lock and the button are left to SetState.
    Engine::FadeTo(*m_Obtained, 1.0f, 0.5f).From(0.0f);
}

}
