#pragma once

#include <array>
#include <string>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Game/Developer/Overlay/DebugOverlay.h"
#include "Game/Developer/Profiles/AccountOverrideData.h"

namespace Vardun
{

/// One saved record in the viewer.
struct UserAccountDataView
{
    /// Of a long value it keeps the beginning.
    UserAccountDataView(std::string key, std::string_view value);

    std::string Key;
    std::string Data;
};

/// The viewer for players' cloud profiles, in place of the game. It changes nothing that this device has saved.
class DebugInitScene final : public Engine::Component, public IOverlayPart
{
public:
    /// None: there is nothing to choose from.
    static inline std::string ProfilesFile;

    static Engine::Task<> Open();
    /// The game ends as for a restart.
    static Engine::Task<> OpenFromGame();

    /// A profile's number, from 1; one beyond the ends means the first or the last.
    void InputChanged(std::string_view input);
    /// Remembers the number, and starts the game.
    void Play();
    void SaveCsv();

    const std::vector<UserAccountDataView>& DataViews() const { return m_DataViews; }
    /// How the last thing went.
    const std::string& Message() const { return m_Message; }

    void OnGui() override;

private:
    void Created() override;
    /// What fails is shown as the message.
    void Try(const std::function<void()>& action);
    void DrawDetails();

    AccountOverrideData m_InputData;
    std::array<char, 12> m_Input{};
    std::optional<int> m_Index; // none while the input is no number
    std::vector<UserAccountDataView> m_DataViews;
    std::string m_DataDetail;
    std::string m_Message;

    BOOST_DESCRIBE_CLASS(DebugInitScene, (Engine::Component), (), (), ())
};

}
