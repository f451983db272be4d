#include "Tests/Game/Players/Monkey.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Format.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Control.h"
#include "Tests/Game/Players/Hands.h"

namespace Vardun
{

using namespace Engine;

void Monkey::Start()
{
    m_Game.Start();
    Random::Shared() = RandomSource(m_Random.Bits());
    m_Game.WaitUntilRunning();
}

void Monkey::Act()
{
    static constexpr std::pair<void (Monkey::*)(), int> Habits[] = {
        {&Monkey::TapAControl, 560}, {&Monkey::TapAnywhere, 180}, {&Monkey::Drag, 60},
        {&Monkey::PressBack, 70},    {&Monkey::Type, 10},         {&Monkey::Wait, 90},
        {&Monkey::LookAway, 15},     {&Monkey::SetTheClock, 12},  {&Monkey::Restart, 3}}; // in a thousand
    int draw = m_Random.Range(0, 1000);
    (this->*std::ranges::find_if(Habits, [&](const auto& habit) { return (draw -= habit.second) < 0; })->first)();

    // Mostly he is too quick for the game.
    m_Game.Step(m_Random.Range(0, 3) == 0 ? m_Random.Range(0, 30) : m_Random.Range(0, 3));
    if (Frames::IsQuitting())
    {
        m_Game.Quit();
        Start();
    }
    m_Game.WaitUntilRunning();
}

void Monkey::TapAControl()
{
    std::vector<std::pair<const SceneObject*, glm::vec2>> inReach;
    for (const Control* control : Scenes::AllOf<Control>())
        if (const std::optional<glm::vec2> spot = Driver::Reach(control->Owner()); spot && control->IsUsable())
            inReach.emplace_back(&control->Owner(), *spot);
    if (inReach.empty())
        return TapAnywhere();
    const auto [control, spot] = inReach[m_Random.Bits() % inReach.size()];
    Note("taps " + control->Path());
    Touch(spot, spot, 1);
    if (m_Random.Range(0, 8) == 0)
        Touch(spot, spot, 1);
}

/// Moves on a map and orders in a battle take two taps.
void Monkey::TapAnywhere()
{
    const glm::vec2 spot = Anywhere();
    Note(Format("taps twice at {0}, {1}", spot.x, spot.y));
    Touch(spot, spot, 1);
    m_Game.Step(m_Random.Range(0, 10));
    Touch(spot, spot, 1);
}

void Monkey::Drag()
{
    const glm::vec2 from = Anywhere();
    Note(Format("drags from {0}, {1}", from.x, from.y));
    Touch(from, Anywhere(), m_Random.Range(2, 20));
}

void Monkey::PressBack()
{
    Note("presses the back key");
    m_Game.Back();
}

void Monkey::Type()
{
    static constexpr const char* Texts[] = {"SIXSEALS", "<color=bad>{0}%s", "Žluťoučký 世界", " ", "\"\\\n"};
    Note("types");
    m_Game.Type(Texts[m_Random.Bits() % std::size(Texts)]);
}

void Monkey::Wait()
{
    Note("waits");
    for (int frames = m_Random.Range(5, 60); frames > 0 && !Frames::IsQuitting(); frames--)
        Frames::Step(0.1);
}

void Monkey::LookAway()
{
    const float seconds = m_Random.Range(0.0f, 7200.0f);
    Note(Format("is away for {0} s", seconds));
    Frames::Pause(true);
    m_Game.SetClock(DateTime::Now() + TimeSpan::FromSeconds(seconds));
    Frames::Pause(false);
    Frames::Step(0.0, seconds);
}

void Monkey::SetTheClock()
{
    const float hours = std::pow(10.0f, m_Random.Range(-1.0f, 3.5f)) * (m_Random.Range(0, 5) == 0 ? -1.0f : 1.0f);
    Note(Format("moves the clock by {0} h", hours));
    m_Game.SetClock(DateTime::Now() + TimeSpan::FromHours(hours));
}

void Monkey::Restart()
{
    const bool isKill = m_Random.Range(0, 2) == 0;
    Note(isKill ? "kills the game" : "quits");
    isKill ? m_Game.Kill() : m_Game.Quit();
    Start();
}

glm::vec2 Monkey::Anywhere()
{
    return glm::vec2(Window::Size()) * glm::vec2{m_Random.Value(), m_Random.Value()};
}

void Monkey::Touch(const glm::vec2& from, const glm::vec2& to, int frames)
{
    Input::Feed({.Kind = InputKind::Press, .At = from, .IsTouch = true});
    for (int frame = 1; frame <= frames; frame++)
    {
        m_Game.Step();
        const glm::vec2 at = glm::mix(from, to, static_cast<float>(frame) / static_cast<float>(frames));
        Input::Feed({.Kind = frame < frames ? InputKind::Move : InputKind::Release, .At = at, .IsTouch = true});
    }
    m_Game.Step();
}

void Monkey::Note(std::string deed)
{
    constexpr std::size_t Remembered = 25;
    m_Story.push_back(Format("on {0} he {1}", Hands::Top(), deed));
    if (m_Story.size() > Remembered)
        m_Story.pop_front();
}

std::string Monkey::Story() const
{
    std::string story;
    for (const std::string& deed : m_Story)
        story += "\n  " + deed;
    return story;
}

}
