#pragma once

#include "Engine/Platform/Advertising.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Label.h"
#include "Packages/Screens/Overlay.h"

namespace Vardun
{

/// What the advertisers on this machine show: one of a few pictures, and a countdown that the player can break off.
/// With any other network it never opens.
class LocalVideo final : public Orlamet::Overlay
{
public:
    void BreakOff() { m_IsBrokenOff = true; }

private:
    void Created() override;
    void Destroyed() override;
    void OnBack() override { BreakOff(); }
    /// Whether it was seen to its end.
    Engine::Task<bool> Play(Engine::AdKind kind);
    void ShowNextPicture();

    std::vector<Engine::Ref<Engine::SceneObject>> m_Pictures; // in turn
    Engine::Ref<Engine::Bar> m_Bar;
    Engine::Ref<Engine::Label> m_Countdown;
    Engine::Ref<Engine::SceneObject> m_RewardNote;
    float m_RewardedSeconds = 5.0f;
    float m_InterstitialSeconds = 3.0f;

    std::size_t m_Played = 0;
    bool m_IsBrokenOff = false;

    BOOST_DESCRIBE_CLASS(LocalVideo, (Orlamet::Overlay), (BreakOff), (),
                         (m_Pictures, m_Bar, m_Countdown, m_RewardNote, m_RewardedSeconds, m_InterstitialSeconds))
};

}
