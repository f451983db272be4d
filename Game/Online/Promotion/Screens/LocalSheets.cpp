/*
 * Connects two overlays to the platform's local services. Once created, a sheet binds its Ask as
 * the service's callback if the cast finds the local implementation. Ask opens the sheet, waits
 * for a button or the back action to complete the answer, closes the sheet and returns the result.
 */
#include "Game/Online/Promotion/Screens/LocalSheets.h"

#include "Engine/Platform/Local/LocalAppCatalogue.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ConsentSheet);
ENGINE_TYPE(ReviewSheet);

void ConsentSheet::Created()
{
    if (auto* consent = dynamic_cast<Engine::LocalConsentForm*>(Engine::Platform::Current().ConsentForm.get()))
        consent->Form = std::bind_front(&ConsentSheet::Ask, this);
}

void ConsentSheet::Destroyed()
{
    Overlay::Destroyed();
    // The callback holds a plain pointer to this sheet, so it must not outlive it.
    if (auto* consent = dynamic_cast<Engine::LocalConsentForm*>(Engine::Platform::Current().ConsentForm.get()))
        consent->Form = nullptr;
}

Engine::Task<bool> ConsentSheet::Ask()
{
    // A source that was completed by the last question would answer this one at once.
    m_Answer = {};
    co_await Open();
    const bool hasAgreed = co_await m_Answer;
    co_await Close();
    co_return hasAgreed;
}

void ReviewSheet::Created()
{
    if (auto* review = dynamic_cast<Engine::LocalReviewPrompt*>(Engine::Platform::Current().ReviewPrompt.get()))
        review->Sheet = std::bind_front(&ReviewSheet::Ask, this);
}

void ReviewSheet::Destroyed()
{
    Overlay::Destroyed();
    if (auto* review = dynamic_cast<Engine::LocalReviewPrompt*>(Engine::Platform::Current().ReviewPrompt.get()))
        review->Sheet = nullptr;
}

void ReviewSheet::Choose(int stars)
{
    m_Chosen = stars;
    // Three stars light indexes 0 to 2 and turn the rest off.
    for (int i = 0; i < std::ssize(m_LitStars); i++)
        m_LitStars[i]->SetActive(i < stars);
    m_Send->SetUsable(stars > 0);
}

Engine::Task<int> ReviewSheet::Ask()
{
    // Clears the last choice, and with it Send becomes unusable until a star is picked.
    Choose(0);
    m_Answer = {};
    co_await Open();
    const int stars = co_await m_Answer;
    co_await Close();
    co_return stars;
}

}
