#pragma once

#include <memory>
#include <string>

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class Clip;
class ClipPlayback;
}

namespace Orlamet
{

/// How a screen comes and goes, by two clips that move it and what is below it. It stands beside the screen; one
/// without it is there and gone at once.
class ScreenMotion final : public Engine::Component
{
public:
    ScreenMotion();
    ~ScreenMotion() override;

    Engine::Task<> Enter() { return Play(m_Enter, m_EnterSound); }
    Engine::Task<> Leave() { return Play(m_Leave, m_LeaveSound); }
    /// Everything stands where it is when the screen has entered.
    void Rest();

private:
    Engine::Task<> Play(const Engine::Clip* clip, const std::string& sound);

    const Engine::Clip* m_Enter = nullptr;
    const Engine::Clip* m_Leave = nullptr;
    std::string m_EnterSound;
    std::string m_LeaveSound;

    std::unique_ptr<Engine::ClipPlayback> m_Playback;

    BOOST_DESCRIBE_CLASS(ScreenMotion, (Engine::Component), (), (), (m_Enter, m_Leave, m_EnterSound, m_LeaveSound))
};

}
