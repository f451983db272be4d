#pragma once

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/Place.h"
#include "Engine/UI/ScrollArea.h"
#include "Packages/Panels/DragHandler.h"

namespace Vardun
{

/// Keeps a list from scrolling while a card is dragged out of it, and brings it back to its beginning.
inline void HoldAtTop(Engine::ScrollArea& list)
{
    list.SetOn(false);
    Engine::MoveAnchoredTo(*list.Content(), glm::vec2(0.0f), 0.3f);
}

/// Carries a card under the finger, above everything that lies before the panel, to a slot that is not locked. What
/// becomes of card and slot is for its kinds to say.
template <class TCardView, class TSlot>
class CardDragPanel : public Orlamet::DragHandler<TCardView, TSlot>
{
public:
    Engine::Ref<Engine::ScrollArea> BlockingScroller;

protected:
    void OnDragStarted(TCardView& dragged, const Engine::Pointer& pointer) override
    {
        dragged.Owner().SetParent(&this->Owner());
        m_IsDragging = true;
        HoldAtTop(*BlockingScroller);
        CardDragPanel::OnDragging(dragged, pointer);
    }

    void OnDragging(TCardView& dragged, const Engine::Pointer& pointer) override
    {
        if (m_IsDragging)
            dragged.Owner().GetPlace().SetPosition({pointer.World, 0.0f});
    }

    void OnSucesfullDragFinished(TCardView& dragged, TSlot& target, const Engine::Pointer& pointer) override
    {
        if (m_IsDragging && target.Locked)
            this->OnUnSucesfullDragFinished(dragged, pointer);
        else
            Finish();
    }

    void OnUnSucesfullDragFinished(TCardView& dragged, const Engine::Pointer& pointer) override { Finish(); }

private:
    using Handler = Orlamet::DragHandler<TCardView, TSlot>;

    void Finish()
    {
        if (std::exchange(m_IsDragging, false))
            BlockingScroller->SetOn(true);
    }

    bool m_IsDragging = false;

    BOOST_DESCRIBE_CLASS(CardDragPanel, (Handler), (BlockingScroller), (), ())
};

}
