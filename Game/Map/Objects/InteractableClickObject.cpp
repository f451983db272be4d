/*
 * Gives tapped objects their focus, picture and interaction point, and ties those of a map to its
 * messages. Focus is passed on to another component found at or below the object, and a missing
 * focus or graphic is simply skipped.
 */
#include "Game/Map/Objects/InteractableClickObject.h"

#include "Engine/Drawing/SpriteView.h"
#include "Engine/Objects/Place.h"
#include "Game/Core/ChannelId.h"

namespace Vardun
{

ENGINE_TYPE(InteractableClickObject);
ENGINE_TYPE(MapInteractableObject);
ENGINE_TYPE(InteractableObjectType);

glm::vec3 InteractableClickObject::InteractionPoint() const
{
    return m_InteractionPoint ? m_InteractionPoint->Position() : WorldPosition();
}

void InteractableClickObject::Initialize()
{
    InteractableMonoBase::Initialize();
    const std::vector<IFocusable*> focuses = Owner().GetAllBelow<IFocusable>(Engine::Search::All);
    // The object is focusable itself, so the search can find it; without this filter SetFocus
    // could call itself without end.
    const auto own =
        std::ranges::find_if(focuses, [](IFocusable* focus) { return !dynamic_cast<InteractableClickObject*>(focus); });
    m_Focus = own == focuses.end() ? nullptr : *own;
    SetFocus(false);
}

void InteractableClickObject::SetFocus(bool isFocused)
{
    if (m_Focus)
        m_Focus->SetFocus(isFocused);
}

void InteractableClickObject::SetGraphic(const Engine::Sprite* graphic)
{
    if (m_Graphic)
        m_Graphic->SetPicture(graphic);
}

void MapInteractableObject::Initialize(IVardunGameContext& context)
{
    // Reads the behaviours first, since the next call walks the lists that this one fills.
    Initialize();
    InitializeBehaviours(context);
}

void MapInteractableObject::SetInteractionPoint(const glm::vec3& worldPosition)
{
    // Made once as a child of the object; later calls only move it.
    if (!m_InteractionPoint)
        m_InteractionPoint = &Engine::MakeObject("InteractionPoint", &Owner()).GetPlace();
    m_InteractionPoint->SetPosition(worldPosition);
}

void MapInteractableObject::Exhaust()
{
    Orlamet::Messages::Publish(ChannelId::Map::EXHAUST_INTERACTABLE, m_Id);
}

}
