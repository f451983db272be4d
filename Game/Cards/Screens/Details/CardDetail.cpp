/*
 * Fills the large card from an owned card or from one that is not, and animates it on request.
 */
#include "Game/Cards/Screens/Details/CardDetail.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/Place.h"
#include "Engine/Particles/ParticleSystem.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::CardDetail);

namespace Vardun
{

void CardDetail::SetCard(const IConcreteCard& card)
{
    CardHeader->ShowOwned(card);
    LevelPanel->Show(card);
    WriteOn(m_Title, card.Name());
    WriteOn(Description, card.Description());
}

void CardDetail::SetCard(const IGameCard& card)
{
    CardHeader->Show(card);
    // A card that is not owned has no level of its own, so its rarity decides what is shown.
    LevelPanel->SetLevel(*card.Rarity());
    WriteOn(m_Title, card.Name());
    WriteOn(Description, card.Description());
}

void CardDetail::Celebrate()
{
    Engine::Place& card = CardHeader->Owner().GetPlace();
    // A leap still running would write the same scale as the new one.
    Engine::Tween::KillAll(card);
    Engine::ScaleTo(card, 1.0f, 0.45f).From(1.09f).SetEase(Engine::Ease::OutBack);
    PlayIfSet(m_Burst);
}

}
