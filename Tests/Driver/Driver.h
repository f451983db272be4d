#pragma once

#include <functional>
#include <optional>
#include <string>

#include <glm/vec2.hpp>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/DateTime.h"
#include "Tests/TestFolder.h"

namespace Vardun
{

/// Plays the game as a player does, on a data folder of its own and a clock moved by hand:
///     Driver game;
///     game.Start();
///     game.Tap("Home/Settings");
///     EXPECT_EQ(game.Text("SettingsPopup/Title"), "Settings");
///     EXPECT_EQ(game.Errors(), 0);
/// Objects are named by the end of their path: "Close", "SettingsPopup/Close". The first active one is meant. What a
/// player could not do throws, and the message says why: the test fails there.
class Driver
{
public:
    Driver();
    ~Driver();

    /// The real game, from its very beginning.
    void Start();
    /// Ends it as a player does: the game saves and uploads. `Start` then is a new process on the same data folder,
    /// with new stand-ins for the platform.
    void Quit();
    /// The same without a warning: nothing more reaches the disk, also not what has happened since the last frame.
    void Kill();
    /// Between an end and a start: the player takes another device, which shares only the cloud. The first is "Data".
    void UseDevice(const std::string& name);
    /// Keeps what the device and the cloud would hold if the game were killed now. The game goes on.
    void KeepDisk(const std::string& name) const;
    /// Between an end and a start: device and cloud hold again what was kept.
    void RestoreDisk(const std::string& name);
    /// Past the loading screen, whatever comes then. A start that finds damage is two.
    void WaitUntilRunning();
    /// The home screen has come, and the player can act.
    void ArriveHome();
    /// One template or scene by itself: "Screens/HomeArena".
    Engine::SceneObject& Show(const std::string& path);

    /// The device's clock, which goes on with the frames. It begins on the same day whenever the tests are run.
    void SetClock(Engine::DateTime local);
    /// 60 frames a second. Each waits first until the workers have done what they were given.
    void Step(int frames = 1);
    void Pass(double seconds) { Step(static_cast<int>(seconds * 60.0 + 0.5)); }
    void WaitUntil(const std::string& what, const std::function<bool()>& isSo, int frames = 600);
    Engine::SceneObject& WaitFor(const std::string& path, int frames = 600);
    void WaitUntilGone(const std::string& path, int frames = 600);

    bool Has(const std::string& path) const { return Look(path) != nullptr; }
    Engine::SceneObject& Find(const std::string& path) const;
    template <class T>
    T& Find(const std::string& path) const
    {
        T* found = Find(path).GetBelow<T>();
        if (!found)
            throw std::runtime_error(path + " has no " + std::string(Engine::TypeOf<T>().Name()));
        return *found;
    }
    /// What a player reads there, several labels with spaces between them.
    std::string Text(const std::string& path) const;

    /// Paths of the texts that are larger than their place.
    std::vector<std::string> CutTexts() const;

    /// In pixels, where a finger would touch it. None when it is covered or outside the screen.
    static std::optional<glm::vec2> Reach(const Engine::SceneObject& object);
    /// Waits while the game takes no input, and while the button rests, as somebody who reads it does. Throws when the
    /// finger would touch something else.
    void Tap(const std::string& path);
    /// The same without reading: a button that rests feels nothing.
    void TapInHaste(const std::string& path);
    void Press(const std::string& path);
    void Release();
    /// In layout units, right and up.
    void Drag(const std::string& path, const glm::vec2& way);
    void DragOnto(const std::string& path, const std::string& to);
    /// Into the text field that was tapped.
    void Type(const std::string& text);
    void Back();

    /// A PNG of the window, relative to the working folder. Until the first picture nothing is drawn at all.
    void Save(const std::string& file);
    /// Calls to the graphics device for one frame.
    int DrawCalls();
    /// Written to the log since the driver began.
    int Errors() const;

private:
    Engine::SceneObject* Look(const std::string& path) const;
    glm::vec2 SpotOf(const std::string& path) const;
    void Touch(const glm::vec2& at);
    void MoveTo(const glm::vec2& to);

    const std::string m_Cache; // drawn pictures are kept from test to test
    const Engine::TestFolder m_Folder;
    int m_ErrorsBefore;
    glm::vec2 m_Finger{0.0f};
};

}
