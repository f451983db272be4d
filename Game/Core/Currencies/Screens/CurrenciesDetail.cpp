/*
 * Folds a panel open and shut by animating the scale of its detail and its own height together.
 * Created stores the closed height, to which Click and SwitchedOff return.
 */
#include "Game/Core/Currencies/Screens/CurrenciesDetail.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(CurrenciesDetail);

void CurrenciesDetail::Created()
{
    m_ClosedHeight = Panel->Size().y;
}

void CurrenciesDetail::Click()
{
    constexpr float foldTime = 0.2f;
    m_Visible = !m_Visible;
    // A click during a fold ends the running tweens, so that old and new ones do not pull on the
    // same values.
    Engine::Tween::KillAll(*this);
    Engine::ScaleTo(*Detail, Engine::Axis::Y, m_Visible ? 1.0f : 0.0f, foldTime).OwnedBy(*this);
    Engine::SizeTo(*Panel, Engine::Axis::Y, m_Visible ? Height : m_ClosedHeight, foldTime).OwnedBy(*this);
    TurnArrow();
}

void CurrenciesDetail::SwitchedOff()
{
    // Shuts at once, without a tween, so that it is closed when it comes back.
    m_Visible = false;
    Engine::Tween::KillAll(*this);
    Detail->SetLocalScale({1.0f, 0.0f, 1.0f});
    Panel->ResizeAlong(1, m_ClosedHeight);
    TurnArrow();
}

void CurrenciesDetail::TurnArrow()
{
    if (Arrow)
        Arrow->SetLocalScale({1.0f, m_Visible ? -1.0f : 1.0f, 1.0f});
}

}
