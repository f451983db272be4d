#include "Packages/Screens/ScreenMotion.h"

#include "Engine/Animation/ClipPlayback.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

namespace
{
/// A slower frame, such as the first one with new pictures, holds a screen up instead of making it jump.
constexpr float LongestStep = 1.0f / 30.0f;
}

ScreenMotion::ScreenMotion() = default;
ScreenMotion::~ScreenMotion() = default;

Engine::Task<> ScreenMotion::Play(const Engine::Clip* clip, const std::string& sound)
{
    if (!sound.empty())
        Engine::Sounds::Play(sound);
    if (!clip)
        co_return;
    if (!m_Playback)
        m_Playback = std::make_unique<Engine::ClipPlayback>(Owner());
    m_Playback->Play(clip, false);
    while (!m_Playback->IsAtEnd())
    {
        // Real time: the game's speed is none of the screens' concern.
        m_Playback->SetTime(m_Playback->Time() + std::min(Engine::Time::FrameReal(), LongestStep));
        m_Playback->Show();
        co_await Engine::NextFrame();
    }
}

void ScreenMotion::Rest()
{
    if (!m_Playback || !m_Enter)
        return;
    m_Playback->Play(m_Enter, false);
    m_Playback->SetTime(m_Playback->Length());
    m_Playback->Show();
}

}

ENGINE_TYPE(Orlamet::ScreenMotion);
