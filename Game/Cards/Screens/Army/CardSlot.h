#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Utilities/Objects/Rectangles.h"

namespace Vardun
{

/// A place for one card: filled, empty or locked. TFace is a kind of ConcreteCardPrefab, TCard points to what it shows.
template <class TFace, class TCard>
class CardSlot : public Engine::Component
{
public:
    // Its panel sets these.
    int Index = 0;
    bool Locked = false;
    Engine::Ref<Engine::Image> LockedBackground;
    Engine::Ref<Engine::Label> LockedText; // what opens it

    bool Filled = false;
    Engine::Ref<TFace> CardFill;

    Engine::Event<TFace&> OnSlotClick;
    Engine::Event<TFace&> OnEmptySlotClick;
    Engine::Event<TFace&> OnSlotFilled;
    Engine::Event<TFace&> OnEmptied;

    /// Makes its own face from a template.
    void Initialize(const TFace& face)
    {
        CardFill = &Engine::MakeCopy(face, &Owner());
        Orlamet::SetFillParent(CardFill->Owner().template Get<Engine::UIPlace>());
        CardFill->Owner().GetPlace().SetLocalScale(1.0f);
        CardFill->Owner().SetActive(false);
        CardFill->OnUnitClick.Add(this, &CardSlot::CardFillClick);
    }

    /// The last one that it showed: whoever hears that it was emptied can still ask.
    const TCard& FilledCard() const { return m_Card; }

    // These tell the listeners.

    virtual void FillSlot(TCard fillCard)
    {
        SetCard(std::move(fillCard));
        OnSlotFilled(*CardFill);
    }

    void EmptySlot()
    {
        if (!Filled)
            return;
        Clear();
        OnEmptied(*CardFill);
    }

    void CardFillClick() { OnSlotClick(*CardFill); }
    void OnEmptyClick() { OnEmptySlotClick(*CardFill); }

    // These do not: they show what is saved already.

    void SetCard(TCard fillCard)
    {
        FillCard(fillCard);
        m_Card = std::move(fillCard);
        CardFill->Owner().SetActive(true);
        Filled = true;
    }

    void Clear()
    {
        Filled = false;
        if (CardFill)
            CardFill->Owner().SetActive(false);
    }

protected:
    /// Draws the card on the face.
    virtual void FillCard(const TCard& card) = 0;

private:
    TCard m_Card{};

    BOOST_DESCRIBE_CLASS(CardSlot, (Engine::Component), (LockedBackground, LockedText, OnEmptyClick), (), ())
};

}
