/*
 * Shows one side's hero with name, level and mana, and folds a details panel in and out. SetHero
 * must come first, as it supplies the hero that the other methods read; after that the mana is
 * compared each frame and redrawn when it differs.
 */
#include "Game/Battle/Screens/Heroes/HeroAvatarHeader.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/Heroes/HeroInfoPanel.h"
#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Packages/Components/ProgressBar.h"

ENGINE_TYPE(Vardun::HeroAvatarHeader);

namespace Vardun
{

void HeroAvatarHeader::SetHero(const IPlayerSetup& side)
{
    m_Hero = &side.Player().PlayerHero();
    Owner().SetActive(m_Hero->Hero() && m_Hero->Hero()->Icon()); // a camp has no leader to show
    NameText->SetText(side.Player().ShownName());
    LevelText->SetText(std::string(LocalizedTerms::Label::Level) + " " + std::to_string(m_Hero->Level()));
    if (const Hero* hero = m_Hero->Hero())
    {
        Icon->SetPicture(hero->Icon());
        if (hero->Fraction)
            Field->SetPicture(hero->Fraction->Art("hero-field"));
    }
    ShowMana();
    HideDetail(0.0f);
}

void HeroAvatarHeader::ShowDetail()
{
    if (!m_Hero || m_Hero->Id() == 0)
        return;
    HeroInfo->SetHero(*m_Hero);
    // Switched on before unfolding, since FoldTo sets the active state only when its motion ends.
    HeroInfo->Owner().SetActive(true);
    FoldTo(1.0f, 0.2f);
}

void HeroAvatarHeader::HideDetail(float animationTime)
{
    FoldTo(0.0f, animationTime);
}

void HeroAvatarHeader::FoldTo(float height, float seconds)
{
    Engine::SceneObject& details = HeroInfo->Owner();
    // Stops an unfinished fold, so that two motions do not pull at the same height.
    Engine::Tween::KillAll(details.GetPlace());
    Engine::ScaleTo(details.GetPlace(), Engine::Axis::Y, height, seconds).OnEnd([&details, height] {
        // Folding to 0 switches the details off at the end, so the motion can still be seen.
        details.SetActive(height > 0.0f);
    });
}

void HeroAvatarHeader::EachFrame()
{
    if (m_Hero && m_Hero->CurrentMana != m_ShownMana)
        ShowMana();
}

void HeroAvatarHeader::ShowMana()
{
    m_ShownMana = m_Hero->CurrentMana;
    // Kept as a float for the division: 3 of 10 fills 0.3 of the bar, where whole numbers would
    // give 0.
    const float most = m_Hero->Properties()[HeroPropertyType::MaxMana];
    Mana->SetProgressInstant(static_cast<float>(m_ShownMana) / most);
    ManaText->SetText(Engine::Format("{0}/{1}", m_ShownMana, static_cast<int>(most)));
}

}
