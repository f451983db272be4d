/*
 * Stacks blocks of owned cards under one parent and forwards their taps. Each Initialise copies
 * the block template, and Refresh reaches the first block with tier 0. Once switched on, the panel
 * waits briefly and then fits its parent's height to the blocks.
 */
#include "Game/Cards/Screens/Lists/UnitCardsPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/UIPlace.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

ENGINE_TYPE(Vardun::UnitCardsPanel);
ENGINE_TYPE(Vardun::AllCardsPanel);

namespace Vardun
{

void UnitCardsPanel::Initialise(const ConcreteCards& cards)
{
    UnitTierCardsPanel& block = Engine::MakeCopy(*CardsPrefab, &Parent->Owner());
    // The 0 is the tier that Refresh searches for.
    block.Initialise(cards, 0);
    block.OnUnitClick.Add(this, [this](ConcreteCardPrefab& face) { OnUnitClick(face); });
    block.OnUnitInfoClick.Add(this, [this](const IConcreteCard& card) { OnUnitInfoClick(card); });
    m_Blocks.push_back(&block);
}

void UnitCardsPanel::Refresh(const ConcreteCards& cards)
{
    const auto block = std::ranges::find(m_Blocks, 0, &UnitTierCardsPanel::TierId);
    if (block != m_Blocks.end())
        (*block)->Refresh(cards);
}

void UnitCardsPanel::SwitchedOn()
{
    // The blocks have been laid out by then.
    Orlamet::Execute(*this, [this] { FitHeight(); }, 0.1f);
}

void UnitCardsPanel::FitHeight()
{
    // Blocks of 300 and 450 give 750; without blocks the height becomes 0.
    float height = 0.0f;
    for (const Engine::Ref<UnitTierCardsPanel>& block : m_Blocks)
        height += block->GetHeight();
    Parent->ResizeAlong(1, height);
}

}
