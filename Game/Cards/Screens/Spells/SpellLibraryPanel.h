#pragma once

#include <optional>

#include "Engine/Events/Event.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Engine
{
class Button;
class Icon;
class Label;
}

namespace Vardun
{

class HeroSpellBookPanel;

/// The spells of one level.
struct LibrarySpells
{
    int Level = 0;
    std::vector<DynamicHeroSpell> Spells;
};

/// The spells of one level to choose from, covered while the hero's magic is below it.
class SpellChosePanel final : public Engine::Component
{
public:
    Engine::Event<const DynamicHeroSpell&> OnSpellClick;

    /// Once.
    void Setup(const std::vector<DynamicHeroSpell>& spells, int level);
    void Refresh(int magiStat);

private:
    Engine::Ref<Engine::Label> SpellLevel;
    Engine::Ref<HeroSpellBookPanel> SpellBookPanel;
    Engine::Ref<Engine::SceneObject> UnavailablePanel;
    int m_LevelNumber = 0;

    BOOST_DESCRIBE_CLASS(SpellChosePanel, (Engine::Component), (), (), (SpellLevel, SpellBookPanel, UnavailablePanel))
};

/// Spells to choose from, level by level.
class SpellLibraryPanel final : public Orlamet::GenericItemPanel<LibrarySpells, SpellChosePanel>
{
public:
    Engine::Event<const DynamicHeroSpell&> OnSpellClick;

    void SetMagicStat(int statValue);

private:
    void SetupPrefab(const LibrarySpells& item, SpellChosePanel& copy) override;

    BOOST_DESCRIBE_CLASS(SpellLibraryPanel, (GenericItemPanel), (), (), ())
};

/// One spell with its price and a button that adds it; both only once it is unlocked.
class SpellInfoDetail final : public Engine::Component
{
public:
    Engine::Ref<Engine::Button> AdddButton;

    const DynamicHeroSpell& Spell() const { return m_Spell.value(); }
    void SetSpell(const DynamicHeroSpell& spell, bool isUnlocked, float cost);

private:
    Engine::Ref<Engine::Label> SpellName;
    Engine::Ref<Engine::Label> SpellDescription;
    Engine::Ref<Engine::Label> SpellCost;
    Engine::Ref<Engine::Icon> SpellIcon;
    std::optional<DynamicHeroSpell> m_Spell;

    BOOST_DESCRIBE_CLASS(SpellInfoDetail, (Engine::Component), (AdddButton), (),
                         (SpellName, SpellDescription, SpellCost, SpellIcon))
};

}
