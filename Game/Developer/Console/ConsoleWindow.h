#pragma once

#include <array>
#include <deque>

#include "Engine/Debug/Logger.h"
#include "Game/Developer/Console/Console.h"
#include "Game/Developer/Overlay/DebugOverlay.h"

struct ImGuiInputTextCallbackData;

namespace Vardun
{

/// The console as it is seen: the log, the commands that fit what is typed, and the line. F1 opens and closes it, Tab
/// completes, the arrows go through the history.
class ConsoleWindow final : public Engine::Component, public IOverlayPart
{
public:
    Console& Commands() { return m_Console; }

    void OnGui() override;
    void OnKey(int key) override;

private:
    void Created() override;
    void Destroyed() override { Engine::Logger::Detach(m_Listening); }
    /// Not while the frame is drawn: a command may end the scene.
    void EachFrame() override;

    void DrawLog();
    void DrawCommands() const;
    void DrawLine();
    static int Edit(ImGuiInputTextCallbackData* edit);

    Console m_Console;
    std::deque<Engine::LogLine> m_Log;
    std::array<char, 256> m_Line{};
    std::string m_Entered;
    int m_Back = 0; // lines of the history that the arrows have gone back
    int m_Listening = 0;
    bool m_IsOpen = false;
    bool m_WantsFocus = false;
    bool m_HasNewLines = false;

    BOOST_DESCRIBE_CLASS(ConsoleWindow, (Engine::Component), (), (), ())
};

}
