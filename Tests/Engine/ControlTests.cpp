/*
 * Drives buttons, toggles, sliders, text inputs and drop-downs with simulated taps, drags and
 * keys, and checks what their listeners hear and what is shown. ControlTest places each control on
 * the canvas of CanvasTest, on top of a picture. Input goes through helpers such as Tap, Press,
 * Move and Strike, and Frame lets time pass for whatever rests or is animated. Fields that are
 * normally filled from content are set by name with SetField.
 */
#include "Engine/Drawing/Material.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/Platform/Platform.h"
#include "Engine/UI/DropDown.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/Slider.h"
#include "Engine/UI/TextInput.h"
#include "Engine/UI/Toggle.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Engine/Fields.h"

using namespace Engine;

namespace
{

/// Copies without a window system.
class Clipboard : public DesktopDevice
{
public:
    // Keeps the text in memory, so copying and pasting in a test leaves the clipboard of the
    // machine alone.
    void CopyText(const std::string& text) override { m_Text = text; }
    std::string CopiedText() const override { return m_Text; }

private:
    std::string m_Text;
};

class ControlTest : public CanvasTest
{
protected:
    template <class T>
    T& Make(const std::string& name, const glm::vec2& at, const glm::vec2& size, SceneObject* parent = nullptr)
    {
        return MakePicture(name, at, size, parent).Add<T>();
    }

    Button& MakeButton(const glm::vec2& at, SceneObject* parent = nullptr)
    {
        Button& button = Make<Button>("Button", at, {200.0f, 100.0f}, parent);
        // All buttons of a test add to the same counter, so a tap that reaches the wrong one is
        // noticed too.
        button.OnClick.Add([this] { Clicks++; });
        return button;
    }

    int Clicks = 0;
};

}

TEST_F(ControlTest, AButtonIsPressedOnlyWhileItCanBeUsed)
{
    SceneObject& panel = MakePicture("Panel", {0.0f, 0.0f}, {800.0f, 800.0f});
    FadeGroup& group = panel.Add<FadeGroup>();
    Button& button = MakeButton({0.0f, 0.0f}, &panel);
    Tap({0.0f, 0.0f});
    Control::Submit(button.Owner());
    // One click from the tap and one from Submit, which obeys the same conditions as a finger.
    EXPECT_EQ(Clicks, 2);

    group.SetUsable(false);
    EXPECT_EQ(button.State(), ControlState::Disabled);
    Tap({0.0f, 0.0f});
    Control::Submit(button.Owner());
    EXPECT_EQ(Clicks, 2);
    // Press asks for no permission, so code that calls it must check the state itself if that
    // matters.
    button.Press();
    EXPECT_EQ(Clicks, 3) << "calls the listeners all the same";

    // The group is still set to unusable, but a group that is switched off has no say over its
    // children.
    group.SetOn(false);
    Control::Submit(button.Owner());
    EXPECT_EQ(Clicks, 4);

    // A rest holds back both taps and Submit, without the disabled look.
    button.Rest(0.5f);
    Tap({0.0f, 0.0f});
    Control::Submit(button.Owner());
    EXPECT_EQ(Clicks, 4);
    EXPECT_EQ(button.State(), ControlState::Normal) << "it looks as ever";
    Frame(30);
    Tap({0.0f, 0.0f});
    EXPECT_EQ(Clicks, 5);

    panel.SetActive(false);
    Control::Submit(button.Owner());
    EXPECT_EQ(Clicks, 5);
}

TEST_F(ControlTest, AButtonRestsUntilItCanHaveBeenRead)
{
    Button& button = MakeButton({0.0f, 0.0f});
    SetField(button, "m_RestWhenShown", 0.5f);
    // Each round expects two clicks: the first tap is swallowed, Submit gets through at once, and
    // the tap after 30 frames counts again. This is milder than Rest, which stops Submit as well.
    const auto expectRest = [&](const std::string& since) {
        const int before = Clicks;
        Tap({0.0f, 0.0f});
        EXPECT_EQ(Clicks, before) << since;
        Control::Submit(button.Owner());
        EXPECT_EQ(Clicks, before + 1) << "a lesson has asked for it";
        Frame(30);
        Tap({0.0f, 0.0f});
        EXPECT_EQ(Clicks, before + 2) << since;
    };
    expectRest("made");
    button.Owner().SetActive(false);
    button.Owner().SetActive(true);
    expectRest("shown anew");
    {
        // The block lasts until the closing brace. Its 60 frames are longer than the rest, so the
        // swallowed tap that follows shows that the rest begins when the block ends.
        const InputBlock block;
        Frame(60);
    }
    expectRest("uncovered");
}

TEST_F(ControlTest, AButtonShowsItsStatesAndGivesWay)
{
    Button& button = MakeButton({0.0f, 0.0f});
    const Colour red{1.0f, 0.0f, 0.0f, 1.0f};
    const Colour grey{0.5f, 0.5f, 0.5f, 1.0f};
    SetField(button, "m_Pressed", ControlLook{nullptr, red, {}});
    SetField(button, "m_Disabled", ControlLook{nullptr, grey, {}});
    Image& face = *button.Owner().Get<Image>();
    const auto scale = [&] { return button.Owner().GetPlace().LocalScale().x; };

    // The button reaches to x = 100. Shrunk to 0.96 it ends at 96, so the finger at 99 is outside
    // when it lifts, and the click must count nevertheless.
    Press({99.0f, 0.0f});
    EXPECT_EQ(face.Tint(), red);
    Frame(10);
    EXPECT_FLOAT_EQ(scale(), 0.96f);
    Release({99.0f, 0.0f});
    EXPECT_EQ(Clicks, 1) << "it has shrunk away from under the finger";
    EXPECT_EQ(face.Tint(), Colour());
    Frame(20);
    EXPECT_FLOAT_EQ(scale(), 1.0f);

    button.SetUsable(false);
    EXPECT_EQ(face.Tint(), grey);
    // Made while the original is grey, so the copy has to know the tint from before and not take
    // the grey for its own.
    Button& copy = MakeCopy(button, Root.Get());
    copy.SetUsable(true);
    EXPECT_EQ(copy.Owner().Get<Image>()->Tint(), Colour()) << "a copy can undo what the original has done";
    // The tint is changed while the button is disabled. Becoming usable may take back only the
    // grey that the button itself has set, or it would wipe out this red.
    face.SetTint(red);
    button.SetUsable(true);
    EXPECT_EQ(face.Tint(), red) << "what the game sets meanwhile stays";
}

TEST_F(ControlTest, AButtonLightsUpUnderTheMouse)
{
    // Lighting up belongs to a mouse that hovers.
    IsTouch = false;
    Button& button = MakeButton({0.0f, 0.0f});
    const Image& face = *button.Owner().Get<Image>();
    Image& lock = *MakePicture("Lock", {0.0f, 0.0f}, {20.0f, 20.0f}, &button.Owner()).Get<Image>();
    const auto grey = Material::Load("Materials/Locked");
    // This picture has a material of its own, which the highlight must neither replace nor take
    // away afterwards.
    lock.SetLook(grey);

    const std::map<std::string, std::function<void()>> ends{{"left", [&] { Move({500.0f, 0.0f}); }},
                                                            {"unusable", [&] { button.SetUsable(false); }},
                                                            {"hidden", [&] { button.Owner().SetActive(false); }}};
    for (const auto& [name, end] : ends)
    {
        SCOPED_TRACE(name);
        // The round before may have left the button hidden or unusable. The pointer then starts
        // outside, so that moving to the middle really enters it.
        button.Owner().SetActive(true);
        button.SetUsable(true);
        Move({500.0f, 0.0f});
        Move({0.0f, 0.0f});
        EXPECT_TRUE(face.Look());
        EXPECT_EQ(lock.Look(), grey);
        end();
        EXPECT_FALSE(face.Look());
        EXPECT_EQ(lock.Look(), grey);
    }
}

TEST_F(ControlTest, OneToggleOfAGroupIsOn)
{
    ToggleGroup& group = Root->Add<ToggleGroup>();
    std::string heard;
    const auto make = [&](const std::string& name, float x) -> Toggle& {
        Toggle& toggle = Make<Toggle>(name, {x, 0.0f}, {100.0f, 100.0f});
        toggle.OnChange.Add([&heard, name](bool on) { heard += name + (on ? "+ " : "- "); });
        toggle.SetGroup(&group);
        return toggle;
    };
    Toggle& a = make("a", 0.0f);
    Toggle& b = make("b", 200.0f);
    Tap({0.0f, 0.0f});
    Tap({0.0f, 0.0f});
    Tap({200.0f, 0.0f});
    // The second tap on a is silent, as one toggle has to stay on. The third switches a off before
    // b goes on, and both changes are heard.
    EXPECT_EQ(heard, "a+ a- b+ ") << "a tap does not switch the last one off";
    EXPECT_EQ(group.Checked(), &b);
    heard.clear();
    a.CheckSilently(true);
    EXPECT_EQ(heard, "");
    // The silence covers the whole group: b goes off as well, and its listener hears nothing of
    // it.
    EXPECT_FALSE(b.IsChecked());
    a.Check(true);
    EXPECT_EQ(heard, "") << "nothing has changed";
}

TEST_F(ControlTest, ASliderFollowsTapsAndDrags)
{
    Slider& slider = Make<Slider>("Slider", {0.0f, 0.0f}, {400.0f, 40.0f});
    SceneObject& knob = MakePicture("Knob", {0.0f, 0.0f}, {40.0f, 40.0f}, &slider.Owner());
    SetField(slider, "m_Knob", Ref<UIPlace>(static_cast<UIPlace*>(&knob.GetPlace())));
    slider.SetRange(0.0f, 100.0f);
    float heard = -1.0f;
    slider.OnChange.Add([&](float value) { heard = value; });

    Tap({0.0f, 0.0f});
    EXPECT_FLOAT_EQ(heard, 50.0f);
    EXPECT_NEAR(knob.GetPlace().Position().x, 0.0f, 0.01f);
    // The knob stands at 0 and is 40 wide, so 10 is still on it.
    Press({10.0f, 0.0f});
    Move({50.0f, 0.0f});
    EXPECT_FLOAT_EQ(heard, 50.0f) << "gripped at the knob, it does not jump";
    Move({150.0f, 0.0f});
    // The knob travels the full 400, so 100 further from the point at 50 is a quarter of the
    // range: 50 + 25.
    EXPECT_FLOAT_EQ(heard, 75.0f);
    Move({900.0f, 0.0f});
    Release({900.0f, 0.0f});
    EXPECT_FLOAT_EQ(heard, 100.0f);
    slider.SetSilently(10.0f);
    EXPECT_FLOAT_EQ(heard, 100.0f);
    slider.SetDirection(SliderDirection::RightToLeft);
    // Counted from the right end, a tenth of 400 is 40, and 200 - 40 gives 160. The value itself
    // stays 10.
    EXPECT_NEAR(knob.GetPlace().Position().x, 160.0f, 0.01f);
    // A value that is not a number is ignored, and the last good one stays.
    slider.SetValue(std::nanf(""));
    EXPECT_FLOAT_EQ(slider.Value(), 10.0f);
}

TEST_F(ControlTest, TextIsTypedEditedAndSubmitted)
{
    TextInput& input = Make<TextInput>("Name", {0.0f, 0.0f}, {400.0f, 60.0f});
    SceneObject& text = MakeObject("Text", &input.Owner());
    text.Add<UIPlace>().Resize({380.0f, 60.0f});
    Label& label = text.Add<Label>();
    label.SetAlign(TextAlign::Left);
    SceneObject& caret = MakePicture("Caret", {0.0f, 0.0f}, {2.0f, 40.0f}, &input.Owner());
    SetField(input, "m_Label", Ref<Label>(&label));
    SetField(input, "m_Caret", Ref<Graphic>(caret.Get<Image>()));
    input.SetLimit(8);
    // Replaces the device for the whole platform, which is why the test ends with Platform::Reset.
    Platform::Current().Device = std::make_shared<Clipboard>();
    std::string edits;
    std::string submitted;
    input.OnEdit.Add([&](const std::string& now) { edits += now + '|'; });
    input.OnSubmit.Add([&](const std::string& now) { submitted = now; });

    Type("lost");
    EXPECT_EQ(edits, "") << "nobody listens yet";
    Tap({0.0f, 0.0f});
    // The line break is dropped, so this makes a single edit, "Zo".
    Type("Zo\n");
    Type("\xC3\xAB");
    EXPECT_EQ(std::exchange(edits, {}), "Zo|Zo\xC3\xAB|");
    EXPECT_EQ(label.Text(), "Zo\xC3\xAB");
    const float end = caret.GetPlace().Position().x;
    Strike(Key::Left);
    EXPECT_LT(caret.GetPlace().Position().x, end);
    // The caret stands between the last two letters, so Backspace takes the o and Delete the
    // letter of two bytes behind it.
    Strike(Key::Backspace);
    Strike(Key::Delete);
    EXPECT_EQ(input.Text(), "Z") << "letters, not bytes";

    Strike(Key::SelectAll);
    Strike(Key::Copy);
    Strike(Key::End);
    // One Z was copied. End gives up the selection, so the pasted ones follow it and make four in
    // all. Of the seven digits after them only four fit into the limit of 8.
    for (int i = 0; i < 3; i++)
        Strike(Key::Paste);
    Type("1234567");
    EXPECT_EQ(input.Text(), "ZZZZ1234") << "no more than fits";
    // Moving left twice with the second argument true selects "34", which the 9 then replaces.
    Strike(Key::Left, true);
    Strike(Key::Left, true);
    Type("9");
    EXPECT_EQ(input.Text(), "ZZZZ129");

    Strike(Key::Back);
    EXPECT_FALSE(Input::BackWentDown()) << "only ends the typing";
    EXPECT_FALSE(input.IsTyping());
    EXPECT_EQ(input.Text(), "") << "and gives up what was typed";
    // Submit on a text input begins the typing, as a tap does.
    Control::Submit(input.Owner());
    Type("ZZZZ129");
    Strike(Key::Enter);
    EXPECT_EQ(submitted, "ZZZZ129");
    input.BeginTyping();
    Tap({0.0f, 300.0f});
    EXPECT_FALSE(input.IsTyping()) << "tapped beside it";
    Platform::Reset();
}

TEST_F(ControlTest, ADropDownOpensAboveItsNeighbours)
{
    DropDown& choice = Make<DropDown>("Choice", {0.0f, -400.0f}, {300.0f, 80.0f});
    SceneObject& list = MakePicture("List", {0.0f, -240.0f}, {300.0f, 400.0f}, &choice.Owner());
    list.SetActive(false);
    list.Add<Column>();
    DropDownRow& row = Make<DropDownRow>("Row", {0.0f, 0.0f}, {300.0f, 100.0f}, &list);
    SetField(choice, "m_List", Ref<UIPlace>(static_cast<UIPlace*>(&list.GetPlace())));
    SetField(choice, "m_Row", Ref<DropDownRow>(&row));
    // Made after the choice, so it covers it, but it lets the pointer through and the taps still
    // arrive.
    MakePicture("Neighbour", {0.0f, -400.0f}, {900.0f, 900.0f}).Get<Image>()->SetCatchesPointer(false);
    MakeButton({0.0f, -200.0f});
    choice.SetOptions({{"One"}, {"Two"}, {"Three"}});
    int heard = -1;
    choice.OnChange.Add([&](int value) { heard = value; });

    Tap({0.0f, -400.0f});
    ASSERT_TRUE(choice.IsOpen());
    const auto corners = static_cast<UIPlace&>(list.GetPlace()).WorldCorners();
    EXPECT_GE(corners[0].y, -540.0f) << "lifted onto the screen";
    // The list was made 400 high, so this is its middle, where the second of three rows lies,
    // which has index 1.
    Tap({0.0f, corners[1].y - 200.0f});
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(Clicks, 0);
    EXPECT_FALSE(choice.IsOpen());

    Tap({0.0f, -400.0f});
    Tap({800.0f, 0.0f});
    EXPECT_FALSE(choice.IsOpen()) << "tapped beside the list";
    Tap({0.0f, -200.0f});
    EXPECT_EQ(Clicks, 1);
    // Only the row that serves as the pattern is left, so opening the list again does not pile up
    // rows.
    EXPECT_EQ(list.Children().Count(), 1) << "the rows went with the list";
    choice.SetOptions({});
    // Without options there is nothing to choose, and -1 says so.
    EXPECT_EQ(choice.Value(), -1);
}
