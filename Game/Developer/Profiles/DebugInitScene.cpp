/*
 * Shows exported profiles in a full window, where one is picked by number, looked into, played
 * with or exported with the rest. The profiles are loaded once, when the component is created, so
 * the file's path must be set before that. Typing a number selects a profile and turns its records
 * into rows, and a click on a row copies its text to the detail pane. Loading, unpacking and
 * exporting run through Try(), which turns exceptions into the message on screen.
 */
#include "Game/Developer/Profiles/DebugInitScene.h"

#include <imgui.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Text.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Developer/Overlay/StatusLines.h"
#include "Game/Developer/Profiles/UserProfilesStatisticExport.h"

namespace Vardun
{

ENGINE_TYPE(DebugInitScene);

UserAccountDataView::UserAccountDataView(std::string key, std::string_view value) : Key(std::move(key))
{
    // Counts UTF-16 units, not bytes: of 20000 ASCII letters the first 16000 stay.
    constexpr std::size_t longest = 16000;
    Data = Engine::FromUtf16(Engine::ToUtf16(value).substr(0, longest));
}

Engine::Task<> DebugInitScene::Open()
{
    DeveloperTools::AddContent();
    co_await Engine::Scenes::Replace("DebugInitScene");
}

Engine::Task<> DebugInitScene::OpenFromGame()
{
    // Published while the game's scene is still there, so that listeners in it can react before
    // "Cleanup" takes its place. Open() runs only from the restart, and nothing awaits it there,
    // hence Forget().
    Orlamet::Messages::Publish(ChannelId::BEFORE_RESTART_GAME);
    co_await Engine::Scenes::Replace("Cleanup");
    Engine::Frames::Restart([] { Open().Forget(); });
}

void DebugInitScene::Created()
{
    if (ProfilesFile.empty())
        m_Message = "Start with --profiles FILE to have some.";
    else
        Try([this] { m_InputData.Load(ProfilesFile); });
}

void DebugInitScene::Try(const std::function<void()>& action)
{
    // Cleared before the action, not after it, because an action may set a message of its own, as
    // SaveCsv() does.
    m_Message.clear();
    try
    {
        action();
    }
    catch (const std::exception& error)
    {
        m_Message = error.what();
    }
}

void DebugInitScene::InputChanged(std::string_view input)
{
    const std::optional<int> number = Engine::FromText<int>(input);
    // Clamps the number from 1 on, then makes it an index from 0: with 5 profiles, 9 gives 4 and 0
    // gives 0. Without profiles the result is -1, which SelectOverride() refuses.
    m_Index = number ? std::optional(std::min(std::max(*number, 1), m_InputData.GetCount()) - 1) : std::nullopt;
    if (!m_Index || !m_InputData.SelectOverride(*m_Index))
        return;
    Try([this] {
        m_InputData.ParseProfileData();
        m_DataViews.clear();
        m_DataDetail.clear();
        for (const auto& [key, value] : m_InputData.UserDataParts())
            m_DataViews.emplace_back(key, value);
    });
}

void DebugInitScene::Play()
{
    // Selects again rather than relying on the last selection, since an export walks through all
    // profiles and ends with none selected. Without a valid index the stored number stays as it
    // was, and the game starts with that one on the status line.
    if (m_Index && m_InputData.SelectOverride(*m_Index))
        AccountOverrideData::SetOverridenID(*m_Index + 1);
    AccountOverrideDebugView::Show(AccountOverrideData::OverridenID());
    Engine::Frames::Restart([] { OpenLoadingScene().Forget(); });
}

void DebugInitScene::SaveCsv()
{
    Try([this] {
        const std::filesystem::path folder = std::filesystem::absolute(DeveloperSettings::Get().ExportFolder);
        const int count = UserProfilesStatisticExport::SaveProfilesToCSV(m_InputData, folder);
        m_Message = Engine::Format("{0} profiles are in {1}", count, folder.string());
    });
}

void DebugInitScene::OnGui()
{
    ImGui::SetNextWindowPos({0.0f, 0.0f});
    ImGui::SetNextWindowSize(ImGui::GetIO().DisplaySize);
    ImGui::Begin("Profiles", nullptr, ImGuiWindowFlags_NoDecoration);
    ImGui::AlignTextToFramePadding();
    ImGui::Text("Select override account 1 - %d", m_InputData.GetCount());
    ImGui::SameLine();
    ImGui::SetNextItemWidth(120.0f);
    if (ImGui::InputText("##Number", m_Input.data(), m_Input.size(), ImGuiInputTextFlags_CharsDecimal))
        InputChanged(m_Input.data());
    ImGui::SameLine();
    if (ImGui::Button("Play"))
        Play();
    ImGui::SameLine();
    if (ImGui::Button("Save CSV"))
        SaveCsv();
    ImGui::SameLine();
    ImGui::TextUnformatted(m_Message.c_str());
    DrawDetails();
    ImGui::End();
}

void DebugInitScene::DrawDetails()
{
    constexpr std::size_t shownInRow = 80;
    ImGui::BeginChild("Records", {ImGui::GetContentRegionAvail().x * 0.5f, 0.0f}, true);
    for (const UserAccountDataView& row : m_DataViews)
    {
        // The row shows only the start of the text beside the key; a click takes over all that the
        // row holds.
        if (ImGui::Selectable(row.Key.c_str()))
            m_DataDetail = row.Data;
        ImGui::SameLine();
        ImGui::TextDisabled("%s", row.Data.substr(0, shownInRow).c_str());
    }
    ImGui::EndChild();
    ImGui::SameLine();
    ImGui::BeginChild("Detail", {0.0f, 0.0f}, true);
    ImGui::PushTextWrapPos();
    ImGui::TextUnformatted(m_DataDetail.c_str());
    ImGui::PopTextWrapPos();
    ImGui::EndChild();
}

}
