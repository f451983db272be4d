/*
 * Gathers the save requests of a frame into one write at its end. A static frame step calls
 * EndFrame on the current SavePoint, which calls SaveNow when something is due. SaveNow has the
 * records saved first and flushes the preferences after that.
 */
#include "Game/Core/Saving/SavePoint.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Time/Time.h"
#include "Packages/Persistence/IPersistenceManager.h"

namespace Vardun
{

namespace
{

constexpr double SecondsBetweenTries = 3.0;

SavePoint* g_SavePoint = nullptr;

const Engine::FrameStep g_SavePointStep(Engine::Frames::Stage::End, [] {
    if (g_SavePoint)
        g_SavePoint->EndFrame();
});

}

SavePoint::SavePoint(Orlamet::IPersistenceManager& records, std::function<bool()> maySave)
    : m_Records(records), m_MaySave(std::move(maySave))
{
    g_SavePoint = this;
}

SavePoint::~SavePoint()
{
    if (g_SavePoint == this)
        g_SavePoint = nullptr;
}

void SavePoint::EndFrame()
{
    // While failing, only the clock counts: after a refusal at 10.0 seconds the next try comes at
    // the first frame end from 13.0 on, however many requests arrive.
    const bool isDue = m_IsFailing ? Engine::Time::Real() >= m_NextTry : m_IsAsked || Engine::Preferences::IsChanged();
    if (isDue)
        SaveNow();
}

bool SavePoint::SaveNow()
{
    // Set before the first check, so that a save turned down by `maySave` stays asked for and is
    // tried again at a later frame end.
    m_IsAsked = true;
    if (!m_MaySave())
        return false;
    m_Records.SaveAll();
    if (!m_MaySave()) // a record has turned out to be damaged
        return false;
    m_IsAsked = false;

    const bool isSaved = Engine::Preferences::Flush();
    m_NextTry = Engine::Time::Real() + SecondsBetweenTries;
    // The exchange returns the old failing state. It equals `isSaved` exactly when the state
    // flips: failing before and saved now (true, true), or fine before and refused now (false,
    // false).
    if (std::exchange(m_IsFailing, !isSaved) == isSaved)
        OnFailingChanged();
    return isSaved;
}

}
