/*
 * Plays a pretended video for the local advertisers. `Play` hangs on their network while this
 * screen exists; it opens the screen, counts real time down frame by frame and tells whether the
 * countdown ran out.
 */
#include "Game/Online/Ads/Screens/LocalVideo.h"

#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(LocalVideo);

void LocalVideo::Created()
{
    if (auto* network = dynamic_cast<Engine::LocalAdNetwork*>(Engine::Platform::Current().Ads.get()))
        network->Player = std::bind_front(&LocalVideo::Play, this);
}

void LocalVideo::Destroyed()
{
    Overlay::Destroyed();
    if (auto* network = dynamic_cast<Engine::LocalAdNetwork*>(Engine::Platform::Current().Ads.get()))
        network->Player = nullptr;
}

Engine::Task<bool> LocalVideo::Play(Engine::AdKind kind)
{
    // A second request waits here until the first has closed, as both would use the same countdown
    // and flag.
    while (IsOpen())
        co_await Engine::NextFrame();
    const float length = kind == Engine::AdKind::Rewarded ? m_RewardedSeconds : m_InterstitialSeconds;
    m_RewardNote->SetActive(kind == Engine::AdKind::Rewarded);
    m_IsBrokenOff = false;
    ShowNextPicture();
    const Engine::Task<> opening = Open();

    float left = length;
    for (; left > 0.0f && !m_IsBrokenOff; left -= Engine::Time::FrameReal())
    {
        m_Bar->SetValue(1.0f - left / length);
        // Rounded up, so that 0 is not shown while time is left: with 3.2 of 5 seconds to go it
        // says 4, and the bar stands at 0.36.
        m_Countdown->SetText(std::to_string(static_cast<int>(std::ceil(left))));
        co_await Engine::NextFrame();
    }
    co_await opening;
    co_await Close();
    co_return left <= 0.0f;
}

void LocalVideo::ShowNextPicture()
{
    // With three pictures the fourth showing begins again at the first, as 3 % 3 is 0. Without
    // pictures the loop does not run, so nothing is divided by zero.
    for (std::size_t i = 0; i < m_Pictures.size(); i++)
        m_Pictures[i]->SetActive(i == m_Played % m_Pictures.size());
    m_Played++;
}

}
