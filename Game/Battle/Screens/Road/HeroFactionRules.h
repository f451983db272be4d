#pragma once

namespace Orlamet
{
class DynamicMaterial;
}

namespace Vardun
{

class CombatModifiersPanel;
class IPlayerHero;
struct HeroFactionModifiers;

/// Heroes of this one's faction may not fight here.
bool IsRestricted(const IPlayerHero& hero, const HeroFactionModifiers& modifiers);

/// Lists what a battle holds for the hero's faction, and turns his picture grey if it bars him. Either may be none.
void ShowHeroFactionRules(const IPlayerHero& hero, const HeroFactionModifiers& modifiers, CombatModifiersPanel* panel,
                          Orlamet::DynamicMaterial* picture);

}
