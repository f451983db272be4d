#pragma once

#include "Game/Cards/Screens/Spells/HeroSpellCardPrefab.h"
#include "Packages/Panels/GenericRecyclablePrefabPanel.h"

namespace Vardun
{

/// The player's spell cards, of which one at a time is selected.
class PlayerSpellLibraryPanel final
    : public Orlamet::GenericRecyclablePrefabPanel<std::shared_ptr<VardunSpellCard>, HeroSpellCardPrefab>
{
public:
    using SpellPtr = std::shared_ptr<VardunSpellCard>;

    Engine::Event<const SpellPtr&> OnCardClick;
    Engine::Event<SelectableCardPrefab&> OnSelectClick;
    Engine::Event<const SpellPtr&> OnUseClick;
    Engine::Event<const SpellPtr&> OnInfoClick;

    const std::vector<Engine::Ref<HeroSpellCardPrefab>>& Cards() const { return m_Instances; }
    /// -1 for a spell that has no tile here.
    int GetIndex(int id) const;
    /// The tile of a spell, unless it sits in a slot.
    HeroSpellCardPrefab* GetUnselectedCard(int id) const;

    void Refresh(const SpellPtr& spell);
    void Deselect();
    // Tiles that sit in slots come back into the list.
    void RefreshFilled();
    void RefreshFilled(const HeroSpellCardPrefab& tile);

private:
    void SetupPrefab(const SpellPtr& spell, HeroSpellCardPrefab& tile) override;
    void UpdatePrefab(const SpellPtr& spell, HeroSpellCardPrefab& tile) override { tile.SetSpellCard(spell); }
    void TileSelected(SelectableCardPrefab& tile);
    void TakeBack(HeroSpellCardPrefab& tile, int index);

    BOOST_DESCRIBE_CLASS(PlayerSpellLibraryPanel, (GenericRecyclablePrefabPanel), (), (), ())
};

}
