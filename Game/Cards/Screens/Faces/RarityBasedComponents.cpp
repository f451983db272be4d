/*
 * Applies one rarity to whichever parts a card face has: first the name and tint, then the
 * pictures, then the decorations. Each call also hides the decorations of other rarities, so a
 * face can be used again for another card.
 */
#include "Game/Cards/Screens/Faces/RarityBasedComponents.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

ENGINE_TYPE(Vardun::RarityBasedComponents);

namespace Vardun
{

void RarityBasedComponents::SetCardRarity(const GameCardRarity* cardRarity)
{
    const Engine::Colour colour = cardRarity ? cardRarity->Color : Engine::Colour();
    WriteOn(RarityLabel, cardRarity ? cardRarity->Name() : "");
    if (RarityLabel && RarityTextColor)
        RarityLabel->SetTint(colour);
    for (const Engine::Ref<Engine::Graphic>& graphic : RarityColored)
        if (graphic)
            graphic->SetTint(colour);

    // Without a lookup the image keeps its picture; without a rarity the lookup is asked for 0.
    const auto dress = [&](const Engine::Ref<Engine::Image>& image, const Orlamet::IdBasedGraphic* pictures) {
        if (pictures)
            PaintOn(image, pictures->GetGraphic(cardRarity ? cardRarity->Value : 0));
    };
    dress(RarityPanel, RarityPanelGraphics);
    dress(RarityPanel2, RarityPanel2Graphics);
    dress(RarityLevel, RarityLevelGraphics);

    // Rarities are compared by address. A decoration that names none stays hidden, even on a card
    // without a rarity, where two nulls would match.
    for (const RarityComponent& decoration : RarityComponents)
        ShowIf(decoration.Component, decoration.Rarity && decoration.Rarity == cardRarity);
}

}

ENGINE_TYPE(Vardun::RarityComponent);
