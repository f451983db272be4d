/*
 * Plays the game from a test as a player would. Frames are stepped by hand, and the game's date
 * moves with them. Objects are named by paths, looked up among what is switched on, and turned
 * into a spot that a finger could reach; touches are fed there as input, each followed by a frame.
 * Waits step until something holds and throw when their frames run out. The data folder, cloud
 * folder and platform can be exchanged, so a test can quit, kill, change device or bring back an
 * earlier disk.
 */
#include "Tests/Driver/Driver.h"

#include <cstdlib>
#include <filesystem>

#include "Engine/Content/Content.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Translations.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Startup/Preview.h"
#include "Game/Startup/VardunGameContext.h"

namespace Vardun
{

using namespace Engine;

namespace
{

// Kept in universal time, and moved only by `SetClock` and the tick below.
DateTime g_DeviceClock;
const FrameStep g_Tick(Frames::Stage::Input, [] {
    // Background work is awaited at each frame, so its results do not depend on how fast the
    // machine is.
    Tasks::AwaitWorkers();
    g_DeviceClock = g_DeviceClock + TimeSpan(std::llround(double{Time::FrameReal()} * TimeSpan::TicksPerSecond));
});

/// Copies in a list share their name, and some of them are switched off.
SceneObject* Follow(SceneObject& object, std::string_view path)
{
    if (path.empty())
        return &object;
    // "List/Item" gives "List" here and passes "Item" on. The last name has no slash after it, and
    // `std::min` keeps the cut within the path.
    const std::string_view name = path.substr(0, path.find('/'));
    for (SceneObject* child : object.Children())
        if (child->Name == name && child->IsActive() && !child->IsDoomed())
            if (SceneObject* found = Follow(*child, path.substr(std::min(name.size() + 1, path.size()))))
                return found;
    return nullptr;
}

SceneObject* LookBelow(SceneObject& object, std::string_view name, std::string_view rest)
{
    // Cuts off the whole branch, so nothing below a switched-off object is found.
    if (!object.IsActive() || object.IsDoomed())
        return nullptr;
    // When the name fits but the rest does not, the search goes on among the children.
    if (object.Name == name)
        if (SceneObject* found = Follow(object, rest))
            return found;
    for (SceneObject* child : object.Children())
        if (SceneObject* found = LookBelow(*child, name, rest))
            return found;
    return nullptr;
}

/// What would act on a tap there.
const SceneObject* HearerOf(const SceneObject& object)
{
    // Starts with the object itself, so a label in a button finds the button.
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (above->Get<IHearsClick>() || above->Get<IHearsPress>())
            return above;
    return nullptr;
}

bool IsResting(const SceneObject& object)
{
    const SceneObject* hearer = HearerOf(object);
    const Button* button = hearer ? hearer->Get<Button>() : nullptr;
    // Whatever has no button never rests, so nobody waits for it.
    return button && button->IsResting();
}

std::string AllControls()
{
    std::string all;
    for (const Control* control : Scenes::AllOf<Control>())
        all += "\n  " + control->Owner().Path();
    return all.empty() ? "There is nothing to tap" : "To tap there are" + all;
}

const Canvas* OutermostCanvas(const SceneObject& object)
{
    const Canvas* canvas = nullptr;
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (const auto* here = above->Get<Canvas>())
            canvas = here;
    return canvas;
}

glm::vec3 MiddleOf(const SceneObject& object)
{
    if (const auto* place = dynamic_cast<const UIPlace*>(&object.GetPlace()))
    {
        const auto corners = place->WorldCorners();
        // Half way between two opposite corners: (0, 0) and (4, 2) give (2, 1).
        return (corners[0] + corners[2]) * 0.5f;
    }
    return object.GetPlace().Position();
}

// The spot counts only while there is no hindrance; a covered object has both.
struct Aim
{
    glm::vec2 Spot{0.0f};
    std::string Hindrance; // empty when the finger gets there
};

// Finds the camera, projects the middle of the object to the screen, then asks which graphic a
// touch there would hit.
Aim AimAt(const SceneObject& object)
{
    const Canvas* canvas = OutermostCanvas(object);
    const Camera* camera = canvas ? canvas->SeenBy() : Camera::Main();
    if (!camera)
        return {.Hindrance = "is seen by no camera"};
    const glm::vec2 spot = camera->WorldToScreen(MiddleOf(object));
    const glm::vec2 screen = Window::Size();
    // The edges themselves still count as inside.
    if (glm::any(glm::lessThan(spot, glm::vec2(0.0f))) || glm::any(glm::greaterThan(spot, screen)))
        return {.Hindrance = "lies outside the screen"};

    const Graphic* hit = Canvas::HitAt(spot);
    const SceneObject* owner = hit ? &hit->Owner() : nullptr;
    if (canvas && !owner)
        return {.Hindrance = "has nothing that can be touched"};
    // On a canvas the touch may hit the object, something below it, or a neighbour whose taps go
    // to the same hearer. An object outside any canvas needs a spot with no graphic over it.
    const bool isMeant =
        canvas ? owner == &object || owner->IsBelow(object) || HearerOf(*owner) == HearerOf(object) : owner == nullptr;
    return {spot, isMeant ? "" : "is covered by " + owner->Path()};
}

/// No test opens the browser of whoever runs it.
class QuietDevice final : public DesktopDevice
{
public:
    // Says yes, so the game goes on as if the page had opened.
    bool OpenAddress(const std::string&) override { return true; }
    bool WriteMail(const std::string&, const std::string&, const std::string&) override { return true; }
};

// The reset comes first, or it would take the quiet device away again.
void NewPlatform()
{
    Platform::Reset();
    Platform::Current().Device = std::make_shared<QuietDevice>();
}

}

Driver::Driver() : m_Cache(CacheFolder().Root()), m_ErrorsBefore(Logger::Errors())
{
    SetCacheFolder(m_Cache);
    std::filesystem::create_directory(m_Folder.Path + "/Cloud");
    // The 1 replaces a value that the environment already has.
    setenv("VARDUN_CLOUD", (m_Folder.Path + "/Cloud/Cloud.db").c_str(), 1);
    NewPlatform();
    // The test content lies beside the game's: "/game/Content" leads to "/game/Tests/Content".
    Content::AddFolder(std::filesystem::path(ContentFolder().Root()).parent_path() / "Tests/Content");
    Translations::Load();
    Beginning::IsSkipped = true;
    SetClock(DateTime(2027, 3, 9, 9)); // a Tuesday morning, far from every feast
}

Driver::~Driver()
{
    // Objects go first, while the window, platform and clock they may still use are there.
    Frames::Reset();
    Window::Close();
    Platform::Reset();
    unsetenv("VARDUN_CLOUD");
    DateTime::SetClock({});
}

void Driver::SetClock(DateTime local)
{
    g_DeviceClock = local.ToUniversal();
    // The clock reads the variable at each call, so it follows the tick, and a later `SetClock`
    // moves a running game to another date.
    DateTime::SetClock([] { return g_DeviceClock; });
}

void Driver::Start()
{
    LocalStore::FillPurse(10'000);
    StartGame();
    Step();
}

void Driver::Quit()
{
    Frames::Quit();
    // Twelve frames are 0.2 seconds of game time.
    Step(12); // enough for the last upload, which the end would await by the clock
    Frames::End();
    // Closed only after the end, so that what the game saves on its way out is still taken.
    Preferences::Close();
    NewPlatform();
}

void Driver::Kill()
{
    // Whatever is saved while the game is taken down goes astray.
    const std::string data = DataFolder().Root();
    Preferences::Abandon();
    SetDataFolder(m_Folder.Path + "/Astray");
    Frames::Reset();
    // Repeated for what the objects stored while they were taken down. Only then does the real
    // data folder return, as it was at the moment of the kill.
    Preferences::Abandon();
    SetDataFolder(data);
    NewPlatform();
}

void Driver::UseDevice(const std::string& name)
{
    // Must come before the folder changes, as the open preferences belong to the old device. The
    // cloud folder stays, so all devices share it.
    Preferences::Close();
    SetDataFolder(m_Folder.Path + "/" + name);
    NewPlatform();
}

void Driver::KeepDisk(const std::string& name) const
{
    // Use each name once: copying onto files that are already there throws.
    const std::string kept = m_Folder.Path + "/Kept/" + name;
    std::filesystem::create_directories(kept);
    std::filesystem::copy(DataFolder().Root(), kept + "/Data", std::filesystem::copy_options::recursive);
    std::filesystem::copy(m_Folder.Path + "/Cloud", kept + "/Cloud");
}

void Driver::RestoreDisk(const std::string& name)
{
    // Leaves the present device before its files are replaced. Whichever device was kept, it comes
    // back as "Data".
    UseDevice("Data");
    // Both folders must go first: old files would stop the copy, and newer ones would survive it.
    std::filesystem::remove_all(m_Folder.Path + "/Data");
    std::filesystem::remove_all(m_Folder.Path + "/Cloud");
    std::filesystem::copy(m_Folder.Path + "/Kept/" + name, m_Folder.Path, std::filesystem::copy_options::recursive);
}

void Driver::WaitUntilRunning()
{
    WaitUntil("the game should run", [this] {
        const VardunGameContext* game = VardunGameContext::Instance();
        return game && game->HasStarted() && !Has("LoadingScreen");
    });
}

void Driver::ArriveHome()
{
    // The screen can be there while the loading screen still covers it, so both are awaited.
    WaitFor("BattleScreen");
    WaitUntilGone("LoadingScreen");
}

SceneObject& Driver::Show(const std::string& path)
{
    SceneObject* shown = Preview(path);
    if (!shown)
        throw std::runtime_error("There is no template or scene " + path);
    // Gives the new object one frame before the test looks at it.
    Step();
    return *shown;
}

void Driver::Step(int frames)
{
    for (int i = 0; i < frames; i++)
        Frames::Step(1.0 / 60.0);
}

void Driver::WaitUntil(const std::string& what, const std::function<bool()>& isSo, int frames)
{
    // Asks before it steps, so what already holds costs no frame. With 3 frames it asks four times
    // and steps three times before it throws.
    for (int i = 0; !isSo(); i++)
    {
        if (i == frames)
            throw std::runtime_error("Waited " + std::to_string(frames) + " frames in vain: " + what + ". " +
                                     AllControls());
        Step();
    }
}

SceneObject& Driver::WaitFor(const std::string& path, int frames)
{
    WaitUntil(path + " should be there", [&] { return Has(path); }, frames);
    return Find(path);
}

void Driver::WaitUntilGone(const std::string& path, int frames)
{
    WaitUntil(path + " should be gone", [&] { return !Has(path); }, frames);
}

SceneObject* Driver::Look(const std::string& path) const
{
    // Without a slash the whole path is the name and the rest is empty. The first name may lie at
    // any depth, but each later one must be a direct child of the one before.
    const std::size_t slash = std::min(path.find('/'), path.size());
    const std::string_view name = std::string_view(path).substr(0, slash);
    const std::string_view rest = std::string_view(path).substr(std::min(slash + 1, path.size()));
    for (Scene* scene : Scenes::All())
        for (SceneObject* root : scene->Roots())
            if (SceneObject* found = LookBelow(*root, name, rest))
                return found;
    return nullptr;
}

SceneObject& Driver::Find(const std::string& path) const
{
    SceneObject* found = Look(path);
    if (!found)
        throw std::runtime_error("There is no " + path + ", or it is switched off. " + AllControls());
    return *found;
}

std::string Driver::Text(const std::string& path) const
{
    std::string text;
    for (const Label* label : Find(path).GetAllBelow<Label>())
        text += (text.empty() ? "" : " ") + label->PlainText();
    return text;
}

std::vector<std::string> Driver::CutTexts() const
{
    constexpr float spare = 1.0f;
    std::vector<std::string> paths;
    for (Label* label : Scenes::AllOf<Label>())
    {
        const glm::vec2 text = label->Layout().Size();
        // One unit of slack on each axis: a label 100 wide reports its text only beyond 101.
        const glm::vec2 room = label->Rect().Size() + spare;
        if (!label->Text().empty() && (text.x > room.x || text.y > room.y))
            paths.push_back(label->Owner().Path());
    }
    return paths;
}

std::optional<glm::vec2> Driver::Reach(const SceneObject& object)
{
    const Aim aim = AimAt(object);
    // Gives nothing where `SpotOf` would throw, for tests that ask whether something can be
    // touched.
    return aim.Hindrance.empty() ? std::optional(aim.Spot) : std::nullopt;
}

glm::vec2 Driver::SpotOf(const std::string& path) const
{
    const Aim aim = AimAt(Find(path));
    if (!aim.Hindrance.empty())
        throw std::runtime_error(path + " " + aim.Hindrance);
    return aim.Spot;
}

void Driver::Touch(const glm::vec2& at)
{
    // Remembered because `Release` and `MoveTo` go on from here.
    m_Finger = at;
    Input::Feed({.Kind = InputKind::Press, .At = at, .IsTouch = true});
    Step();
}

void Driver::Press(const std::string& path)
{
    WaitUntil("the game should take input", [] { return !InputBlock::IsOn(); });
    // Aimed after the wait, as things may have moved meanwhile.
    Touch(SpotOf(path));
}

void Driver::Release()
{
    Input::Feed({.Kind = InputKind::Release, .At = m_Finger, .IsTouch = true});
    Step();
}

void Driver::Tap(const std::string& path)
{
    // Only the block and the rest are waited for: a missing object throws as soon as the block is
    // off.
    WaitUntil(path + " should take a tap", [&] { return !InputBlock::IsOn() && !IsResting(Find(path)); });
    TapInHaste(path);
}

void Driver::TapInHaste(const std::string& path)
{
    // Does not ask whether the button rests, but still waits for the input block.
    Press(path);
    Release();
}

void Driver::MoveTo(const glm::vec2& to)
{
    constexpr int steps = 10;
    const glm::vec2 from = m_Finger;
    // Starts at 1, as the finger is already at `from`. On a way of 100 the first move reaches 10
    // and the tenth exactly 100, each in a frame of its own.
    for (int i = 1; i <= steps; i++)
    {
        m_Finger = glm::mix(from, to, static_cast<float>(i) / steps);
        Input::Feed({.Kind = InputKind::Move, .At = m_Finger, .IsTouch = true});
        Step();
    }
    Release();
}

void Driver::Drag(const std::string& path, const glm::vec2& way)
{
    Press(path);
    // The way is given for a screen 1080 high: on one of 720, 300 becomes 200. `m_Finger` is where
    // the press has just landed.
    MoveTo(m_Finger + way * (static_cast<float>(Window::Size().y) / 1080.0f));
}

void Driver::DragOnto(const std::string& path, const std::string& to)
{
    // Found before the press, so a target out of reach throws while no finger is down.
    const glm::vec2 end = SpotOf(to);
    Press(path);
    MoveTo(end);
}

void Driver::Type(const std::string& text)
{
    Input::Feed({.Kind = InputKind::Text, .Text = text});
    Step();
}

void Driver::Back()
{
    Input::Feed({.Kind = InputKind::Key, .Key = Key::Back});
    Step();
}

void Driver::Save(const std::string& file)
{
    if (!Window::IsOpen())
        Window::Open({});
    // A step without time: the picture is drawn, but game time stands still.
    Frames::Step(0.0);
    // A bare file name has no parent folder until it is made absolute.
    const std::filesystem::path path = std::filesystem::absolute(file);
    if (!Files(path.parent_path(), false).Write(path.filename().native(), EncodePng(Screening::Capture())))
        throw std::runtime_error("The picture " + file + " cannot be written");
}

int Driver::DrawCalls()
{
    Window::Open({});
    Frames::Step(0.0);
    return Screening::DrawCalls();
}

int Driver::Errors() const
{
    // Counts from the making of this driver, so errors of earlier tests are left out.
    return Logger::Errors() - m_ErrorsBefore;
}

}
