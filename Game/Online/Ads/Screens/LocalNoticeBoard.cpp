/*
 * Shows the offerwall of this machine as a screen. While the board exists, its `Show` hangs on the
 * local offerwall as a callback; a showing opens the screen, waits until the player leaves and
 * closes it. An errand pays through the offerwall under its object's name, then redraws itself
 * from what the offerwall says of today.
 */
#include "Game/Online/Ads/Screens/LocalNoticeBoard.h"

#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(LocalErrand);
ENGINE_TYPE(LocalNoticeBoard);

void LocalErrand::Do()
{
    Engine::LocalOfferwall::Complete(Owner().Name, m_Credits);
    Engine::Sounds::Play("Coins");
    Refresh();
}

void LocalErrand::Refresh()
{
    const bool isDone = Engine::LocalOfferwall::IsDoneToday(Owner().Name);
    m_Pay->SetText(std::to_string(m_Credits));
    m_Open->SetActive(!isDone);
    m_Done->SetActive(isDone);
}

void LocalNoticeBoard::Created()
{
    if (auto* offerwall = dynamic_cast<Engine::LocalOfferwall*>(Engine::Platform::Current().Offerwall.get()))
        offerwall->Wall = std::bind_front(&LocalNoticeBoard::Show, this);
}

void LocalNoticeBoard::Destroyed()
{
    Overlay::Destroyed();
    if (auto* offerwall = dynamic_cast<Engine::LocalOfferwall*>(Engine::Platform::Current().Offerwall.get()))
        offerwall->Wall = nullptr;
}

Engine::Task<> LocalNoticeBoard::Show()
{
    if (IsOpen())
        co_return;
    // A new source for this showing: the last one was completed by `Leave`, and waiting on it
    // would close the board at once.
    m_Left = {};
    co_await Open();
    co_await m_Left;
    co_await Close();
}

}
