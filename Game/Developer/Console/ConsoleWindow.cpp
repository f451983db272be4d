/*
 * Draws the console over the lower part of the screen: the log, the matching commands and the line
 * being typed. A listener collects log lines as they are written, whether the window is open or
 * not. An entered line is only stored while drawing; EachFrame hands it to the console, so
 * commands run outside the drawing code.
 */
#include "Game/Developer/Console/ConsoleWindow.h"

#include <SDL_keycode.h>
#include <imgui.h>

namespace Vardun
{

ENGINE_TYPE(ConsoleWindow);

namespace
{

constexpr std::size_t MostLogLines = 500;

ImVec4 ColourOf(Engine::LogLevel level)
{
    if (level == Engine::LogLevel::Error)
        return {1.0f, 0.4f, 0.4f, 1.0f};
    return level == Engine::LogLevel::Warn ? ImVec4(1.0f, 0.9f, 0.3f, 1.0f) : ImVec4(0.85f, 0.85f, 0.85f, 1.0f);
}

}

void ConsoleWindow::Created()
{
    m_Listening = Engine::Logger::Attach([this](const Engine::LogLine& line) {
        m_Log.push_back(line);
        if (m_Log.size() > MostLogLines)
            m_Log.pop_front();
        m_HasNewLines = true;
    });
}

void ConsoleWindow::EachFrame()
{
    // Emptied before the command runs, so a line is executed once.
    if (!m_Entered.empty())
        m_Console.Execute(std::exchange(m_Entered, {}));
}

void ConsoleWindow::OnKey(int key)
{
    // F1 opens and closes, Escape only closes. Opening also asks for the focus, and closing drops
    // that wish.
    if (key == SDLK_F1 || (key == SDLK_ESCAPE && m_IsOpen))
        m_WantsFocus = m_IsOpen = !m_IsOpen;
}

void ConsoleWindow::OnGui()
{
    if (!m_IsOpen)
        return;
    const ImVec2 window = ImGui::GetIO().DisplaySize;
    ImGui::SetNextWindowPos({0.0f, window.y * 0.45f});
    ImGui::SetNextWindowSize({window.x, window.y * 0.55f});
    if (ImGui::Begin("Console", &m_IsOpen, ImGuiWindowFlags_NoCollapse | ImGuiWindowFlags_NoResize))
    {
        DrawLog();
        ImGui::SameLine();
        DrawCommands();
        DrawLine();
    }
    // ImGui wants End even when Begin returned false; the same holds for the child windows.
    ImGui::End();
}

void ConsoleWindow::DrawLog()
{
    // The negative height leaves one row free at the bottom for the input line.
    ImGui::BeginChild("Log", {ImGui::GetContentRegionAvail().x * 0.5f, -ImGui::GetFrameHeightWithSpacing()}, true);
    for (const Engine::LogLine& line : m_Log)
    {
        ImGui::PushStyleColor(ImGuiCol_Text, ColourOf(line.Level));
        ImGui::TextWrapped("%s", line.Text.c_str());
        ImGui::PopStyleColor();
    }
    // Scrolls only when lines have arrived, so one can read further up while the log is quiet.
    if (std::exchange(m_HasNewLines, false))
        ImGui::SetScrollHereY(1.0f);
    ImGui::EndChild();
}

void ConsoleWindow::DrawCommands() const
{
    const std::string_view line(m_Line.data());
    ImGui::BeginChild("Commands", {0.0f, -ImGui::GetFrameHeightWithSpacing()}, true);
    // Only the first word is compared, so "gold 5" still shows the help for "gold". An empty line
    // matches all commands.
    for (const Console::Command* command : m_Console.Matching(line.substr(0, line.find(' '))))
    {
        ImGui::TextUnformatted(command->Usage().c_str());
        ImGui::SameLine();
        ImGui::TextDisabled("%s", std::string(command->Description).c_str());
    }
    ImGui::EndChild();
}

void ConsoleWindow::DrawLine()
{
    constexpr ImGuiInputTextFlags keys = ImGuiInputTextFlags_EnterReturnsTrue | ImGuiInputTextFlags_CallbackCompletion |
                                         ImGuiInputTextFlags_CallbackHistory;
    // Applies to the widget that follows, so it must stand before the input field.
    if (std::exchange(m_WantsFocus, false))
        ImGui::SetKeyboardFocusHere();
    ImGui::SetNextItemWidth(-1.0f);
    if (!ImGui::InputText("##Line", m_Line.data(), m_Line.size(), keys, &Edit, this))
        return;
    m_Entered = m_Line.data();
    m_Line = {};
    m_Back = 0;
    // Enter takes the focus from the field, so it is asked for again for the next line.
    m_WantsFocus = true;
}

int ConsoleWindow::Edit(ImGuiInputTextCallbackData* edit)
{
    ConsoleWindow& self = *static_cast<ConsoleWindow*>(edit->UserData);
    const std::vector<std::string>& history = self.m_Console.History();
    std::string line;
    if (edit->EventFlag == ImGuiInputTextFlags_CallbackCompletion)
        line = self.m_Console.Complete(edit->Buf);
    else
    {
        const int step = edit->EventKey == ImGuiKey_UpArrow ? 1 : -1;
        // Counts back from the newest line, and 0 is an empty field. After a, b, c, Up gives c,
        // then b; Down returns to c, then to nothing.
        self.m_Back = std::clamp(self.m_Back + step, 0, static_cast<int>(history.size()));
        line = self.m_Back > 0 ? *(history.end() - self.m_Back) : "";
    }
    // Changed through the callback's own functions, which keep ImGui's length and cursor in step
    // with the text.
    edit->DeleteChars(0, edit->BufTextLen);
    edit->InsertChars(0, line.c_str());
    return 0;
}

}
