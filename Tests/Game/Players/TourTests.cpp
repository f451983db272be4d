#include <regex>

#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Translations.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Screens/ScreenSettings.h"
#include "Packages/Screens/Screen.h"
#include "Packages/Utilities/Components/SoundEffect.h"
#include "Tests/Game/Players/Tour.h"

using namespace Engine;
using namespace Vardun;
using testing::IsEmpty;

namespace
{

/// Reads every text and looks at every button in reach.
class Proofreader final : public Tour::Visitor
{
public:
    void Look(Driver& game, const std::string& sight) override
    {
        for (const Orlamet::Screen* screen : Scenes::AllOf<Orlamet::Screen>())
            Screens.emplace(screen->GetType().Name());
        for (const std::string& path : game.CutTexts())
            Note(sight, path, "is cut");
        for (const Label* label : Scenes::AllOf<Label>())
            if (IsRaw(label->PlainText()))
                Note(sight, label->Owner().Path(), "says " + label->PlainText());
        for (Button* button : Scenes::AllOf<Button>())
            if (button->IsOn() && button->IsUsable() && Driver::Reach(button->Owner()))
                Check(sight, *button);
        if (game.Errors() > 0)
            Note(sight, "The log", "has an error");
    }

    std::set<std::string> Screens;
    std::map<std::string, std::string> Faults; // and where each was seen first

private:
    /// A term in place of its text, a place that nothing was put into, or markup that was not read.
    static bool IsRaw(const std::string& text)
    {
        static const std::regex raw(R"(\{\d|[A-Za-z]/[A-Z]|[A-Za-z]_[A-Za-z]|<[a-z/])");
        return std::regex_search(text, raw);
    }

    /// What follows a tap there makes the sound: a move, a card out of the chest, something that closes.
    static bool IsGround(const std::string& name)
    {
        return name.starts_with("Cell") || name == "Table" || name == "Veil";
    }

    void Check(const std::string& sight, Button& button)
    {
        const SceneObject& object = button.Owner();
        auto* sound = object.Get<Orlamet::SoundEffect>();
        if (!sound && !IsGround(object.Name))
            Note(sight, object.Path(), "has no sound");

        if (sound) // it listens, too, but is no answer; nobody hears it here
            button.OnClick.Remove(sound, &Orlamet::SoundEffect::EventSound);
        if (button.OnClick.IsEmpty())
            Note(sight, object.Path(), "does nothing");
    }

    void Note(const std::string& sight, const std::string& what, const std::string& fault)
    {
        Faults.try_emplace(what + " " + fault, sight);
    }
};

class Photographer final : public Tour::Visitor
{
public:
    Photographer(std::string folder, const std::string& size) : m_Folder(std::move(folder))
    {
        m_Window.Width = std::stoi(size);
        m_Window.Height = std::stoi(size.substr(size.find('x') + 1));
        Window::Open(m_Window); // for its device, which stays
        Window::Close();
    }

    /// A popup blurs what was drawn before it came.
    void Approach() override
    {
        Window::Open(m_Window);
        FollowShape();
    }

    void Look(Driver& game, const std::string& sight) override
    {
        Window::Open(m_Window);
        game.Save(m_Folder + "/" + sight + ".png");
        Window::Close();
        FollowShape();
    }

private:
    /// Opening and closing may give the game another shape, and a finger must find the buttons where they will be.
    static void FollowShape() { Frames::Step(0.0); }

    const std::string m_Folder;
    Window::Options m_Window;
};

class TourPictures : public testing::TestWithParam<Tour::Leg>
{
};

}

TEST(TourTest, ShowsEveryScreenInGoodOrder)
{
    Proofreader reader;
    for (const Tour::Leg& leg : Tour::Legs())
        EXPECT_NO_THROW(Tour::Walk(leg, reader)) << leg.Name;
    for (const auto& [fault, sight] : reader.Faults)
        ADD_FAILURE() << sight << ": " << fault;

    const Driver game;
    for (const auto& [screen, link] : Content::Load<ScreenSettings>("Settings/Screens")->ScreensData())
        EXPECT_TRUE(reader.Screens.contains(screen)) << "The tour leaves out " << screen;
}

/// For Scripts/take-pictures.
TEST_P(TourPictures, DISABLED_AreTaken)
{
    const char* folder = std::getenv("VARDUN_PICTURES");
    const char* size = std::getenv("VARDUN_PICTURE_SIZE");
    ASSERT_TRUE(folder && size);
    Photographer photographer(folder, size);
    Tour::Walk(GetParam(), photographer);
}
INSTANTIATE_TEST_SUITE_P(, TourPictures, testing::ValuesIn(Tour::Legs().begin(), Tour::Legs().end()),
                         [](const auto& leg) { return std::string(leg.param.Name); });
