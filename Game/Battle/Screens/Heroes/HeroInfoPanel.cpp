/*
 * Fills a hero's panel from his properties and fits its height to his abilities. SetHero writes
 * the numbers, then fills or clears the abilities, and only then has ShowRoomForAbilities compare
 * the outcome with what is on screen.
 */
#include "Game/Battle/Screens/Heroes/HeroInfoPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Screens/Details/CountUp.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::HeroInfoPanel);

namespace Vardun
{

void HeroInfoPanel::SetHero(const IPlayerHero& hero)
{
    const HeroProperties& properties = hero.Properties();
    const GameCardType* type = hero.Hero() ? hero.Hero()->Type() : nullptr;
    PaintOn(TypeIcon, type ? type->Icon : nullptr);
    WriteOn(Attack, StatText(properties[HeroPropertyType::AttackBonus]));
    WriteOn(Defense, StatText(properties[HeroPropertyType::DefenseBonus]));
    WriteOn(Critical, Engine::Format("{0:P1}", properties[HeroPropertyType::CriticalChange]));
    WriteOn(Morale, Engine::Format("{0:P1}", properties[HeroPropertyType::Morale]));
    WriteOn(Mana, hero.CurrentMana);
    WriteOn(Level, hero.Level());
    if (const auto* card = dynamic_cast<const CardsPlayerHero*>(&hero))
        Abilities->CreateAbilities(PopulateHeroAbilities(*card));
    else
        Abilities->Clear();
    // Goes by what was created, so a CardsPlayerHero without abilities loses the room just as
    // another kind of hero does.
    ShowRoomForAbilities(!Abilities->Abilities().empty());
}

void HeroInfoPanel::ShowRoomForAbilities(bool isNeeded)
{
    Engine::SceneObject& room = Abilities->Owner();
    // Keeps the height right as well: without it, a second hero with abilities would add the
    // room's height once more.
    if (room.IsActive() == isNeeded)
        return;
    const glm::vec2 height(0.0f, room.Get<Engine::UIPlace>()->Size().y);
    auto& panel = *Owner().Get<Engine::UIPlace>();
    // A room 80 high takes 80 from the panel when it goes and gives 80 back when it returns.
    panel.SetSizeBeyondAnchors(panel.SizeBeyondAnchors() + (isNeeded ? height : -height));
    room.SetActive(isNeeded);
}

}
