/*
 * Keeps the player's spell tiles, passes their taps on and closes the open tile when another is
 * selected. A tile may leave the list for a slot; its SlotIndex marks that, and RefreshFilled
 * brings it back to its place.
 */
#include "Game/Cards/Screens/Spells/PlayerSpellLibraryPanel.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::PlayerSpellLibraryPanel);

namespace Vardun
{

int PlayerSpellLibraryPanel::GetIndex(int id) const
{
    const auto tile = std::ranges::find(m_Instances, id, &HeroSpellCardPrefab::Id);
    return tile == m_Instances.end() ? -1 : static_cast<int>(tile - m_Instances.begin());
}

HeroSpellCardPrefab* PlayerSpellLibraryPanel::GetUnselectedCard(int id) const
{
    HeroSpellCardPrefab* tile = InstanceOf(id);
    // An unknown id gives null, as does a tile in a slot.
    return tile && tile->SlotIndex == SelectableCardPrefab::NoSlot ? tile : nullptr;
}

void PlayerSpellLibraryPanel::Refresh(const SpellPtr& spell)
{
    if (HeroSpellCardPrefab* tile = GetPrefabInstance(spell))
        tile->SetSpellCard(spell);
}

void PlayerSpellLibraryPanel::Deselect()
{
    for (const Engine::Ref<HeroSpellCardPrefab>& tile : m_Instances)
        tile->Deselect();
}

void PlayerSpellLibraryPanel::RefreshFilled()
{
    for (const Engine::Ref<HeroSpellCardPrefab>& tile : m_Instances)
        TakeBack(*tile, tile->Index);
}

void PlayerSpellLibraryPanel::RefreshFilled(const HeroSpellCardPrefab& tile)
{
    // Looked up by id, so the library's own tile is moved even when the caller passes another with
    // the same id.
    if (const int index = GetIndex(tile.Id()); index >= 0)
        TakeBack(*m_Instances[index], index);
}

void PlayerSpellLibraryPanel::TakeBack(HeroSpellCardPrefab& tile, int index)
{
    // Clears the slot and tests its old value in one step; a tile that was in no slot stays where
    // it is.
    if (std::exchange(tile.SlotIndex, SelectableCardPrefab::NoSlot) == SelectableCardPrefab::NoSlot)
        return;
    tile.Owner().SetParent(PanelContent ? PanelContent.Get() : &Owner());
    // The index counts among siblings, so the parent has to be set first.
    tile.Owner().SetIndex(index);
}

void PlayerSpellLibraryPanel::SetupPrefab(const SpellPtr& spell, HeroSpellCardPrefab& tile)
{
    tile.SetSpellCard(spell);
    // Listeners are added here and not in UpdatePrefab, which only refills the tile; adding them
    // there would repeat each event.
    tile.OnSelected.Add(this, &PlayerSpellLibraryPanel::TileSelected);
    tile.OnCardClick.Add(this, [this](const SpellPtr& tapped) { OnCardClick(tapped); });
    tile.OnUseClick.Add(this, [this](const SpellPtr& tapped) { OnUseClick(tapped); });
    tile.OnInfoClick.Add(this, [this](const SpellPtr& tapped) { OnInfoClick(tapped); });
}

void PlayerSpellLibraryPanel::TileSelected(SelectableCardPrefab& tile)
{
    // The new tile does not count as selected yet, so this closes only the others.
    Deselect();
    OnSelectClick(tile);
}

}
