/*
 * Plays at random from a seed to see what the game survives. Each Act draws one habit by weight,
 * carries it out, lets some frames run and starts the game again if it has quit. Controls are
 * chosen by a weighted race that favours those seldom tried, and the deeds are noted for a later
 * report. Recover borrows Hands and Explorer to bring him back to a screen from which he can go
 * on. Start has to come before the first Act.
 */
#include "Tests/Game/Players/Monkey.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Format.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Control.h"
#include "Game/Map/Objects/InteractableMonoBase.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/World/IMapInteractables.h"
#include "Game/Map/World/IWorldMap.h"
#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

using namespace Engine;

Monkey::Monkey(Driver& game, int seed) : m_Game(game), m_Random(static_cast<std::uint32_t>(seed))
{
    m_Habits = {{&Monkey::TapAnywhere, 80}, {&Monkey::Drag, 30},  {&Monkey::DragAControl, 30}, {&Monkey::PressBack, 60},
                {&Monkey::Type, 10},        {&Monkey::Obey, 100}, {&Monkey::Wait, 60},         {&Monkey::LookAway, 10},
                {&Monkey::SetTheClock, 10}, {&Monkey::Restart, 3}};
    // One draw of five drops the habit, three keep it and one triples it, so Drag ends at 0, 30 or
    // 90. The two habits added below are left out of this, so the total weight is never zero.
    for (Habit& habit : m_Habits)
        habit.Weight *= std::array{0, 1, 1, 1, 3}[m_Random.Bits() % 5];
    m_Habits.insert(m_Habits.end(), {{&Monkey::TapAControl, 600}, {&Monkey::TapOnTheMap, 200}});
}

void Monkey::Start()
{
    m_Game.Start();
    // Draws that the game makes from the shared source then follow from his seed too, after every
    // restart.
    Random::Shared() = RandomSource(m_Random.Bits());
    m_Game.WaitUntilRunning();
}

void Monkey::Act()
{
    m_Screens[std::string(Hands::Top())]++;
    // The draw walks along the weights until it falls below zero. With 80 and 30 in front, 95
    // becomes 15 and then -15, which picks the second. A weight of 0 leaves the draw as it is and
    // is never picked. The draw has to stay below the total, or no habit would be found.
    int draw = m_Random.Range(
        0, std::transform_reduce(m_Habits.begin(), m_Habits.end(), 0, std::plus(), std::mem_fn(&Habit::Weight)));
    (this->*std::ranges::find_if(m_Habits, [&](const Habit& habit) { return (draw -= habit.Weight) < 0; })->Deed)();

    // Often he is too quick for the game.
    m_Game.Step(m_Random.Range(0, 3));
    for (int frames = m_Random.Range(-3, 6); frames > 0 && !Frames::IsQuitting(); frames--)
        Frames::Step(0.1);
    KeepTheGameRunning();
}

void Monkey::Recover()
{
    Hands hands(m_Game);
    // Replaces the direct closing of a screen, so that he gets out only as a person could. Either
    // deed may quit the game, hence the check after it.
    hands.PutAway = [this] {
        m_Random.Range(0, 2) == 0 ? PressBack() : TapAControl();
        KeepTheGameRunning();
    };
    hands.Settle();
    if (Hands::Top() == "BattleScreen" && !IsInReach("Breath/Fight"))
        throw std::runtime_error("He cannot fight at home");
    if (Hands::Top() != "MapScreen" || IsInReach("MapScreen/Back") || IsInReach("MapScreen/Navigation/Battle"))
        return;

    // He has no home yet, so the story must go on. A tutorial may stop him on his way.
    constexpr int Tries = 5;
    // Six rounds without a used object, with tries from 0 to 5, are too many. A way home that
    // comes into reach ends the loop as well.
    for (int tries = 0; Explorer(hands).Explore(1) == 0 && !IsInReach("MapScreen/Navigation/Battle"); tries++)
        if (tries == Tries)
            throw std::runtime_error("He can neither go on nor leave the map");
}

bool Monkey::IsInReach(const std::string& path) const
{
    return m_Game.Has(path) && Driver::Reach(m_Game.Find(path));
}

void Monkey::KeepTheGameRunning()
{
    if (Frames::IsQuitting())
    {
        m_Game.Quit();
        Start();
    }
    m_Game.WaitUntilRunning();
}

/// Finding out what is in reach is dear, so they race for it, and only the first few are looked at.
Monkey::Target Monkey::AnyControl()
{
    auto& tries = m_Tries[std::string(Hands::Top())];
    std::multimap<float, const SceneObject*> byArrival;
    for (const Control* control : Scenes::AllOf<Control>())
        if (control->IsUsable())
        {
            const SceneObject& object = control->Owner();
            const float tried = static_cast<float>(tries[object.Path()]);
            const float slowness = object.Name == "StartOver" ? 1000.0f : 1.0f; // or every profile would soon be new
            // A random arrival time whose average grows with the square of the tries. For a draw
            // of 0.5, a control never tried arrives at about 0.69, and one tried 3 times at about
            // 6.9. The lower bound of 0.001 keeps the logarithm finite.
            byArrival.emplace(slowness * (1.0f + tried * tried) * -std::log(m_Random.Range(0.001f, 1.0f)), &object);
        }
    for (const SceneObject* object : byArrival | std::views::values)
    {
        // Counted even when it turns out to be out of reach, so that covered controls fall behind
        // in later races.
        tries[object->Path()]++;
        if (const std::optional<glm::vec2> spot = Driver::Reach(*object))
            return {object->Path(), *spot};
    }
    return {"nothing", Anywhere()};
}

void Monkey::TapAControl()
{
    const auto [path, spot] = AnyControl();
    Note("taps " + path);
    Touch(spot, spot, 1);
    if (m_Random.Range(0, 8) == 0)
        Touch(spot, spot, 1);
}

void Monkey::TapAnywhere()
{
    TapTwice(Anywhere());
}

/// On something that he sees there, or that would bring him on.
void Monkey::TapOnTheMap()
{
    IWorldMap* map = Playing::Service<IMapService>().LoadedMap();
    if (!map || Hands::Top() != "MapScreen")
        return Hands::Top() == "CombatScreen" ? TapAnywhere() : TapAControl();
    // The first entry keeps the list from being empty, as its size is a divisor below.
    std::vector<glm::vec2> spots{Anywhere()};
    const auto isThere = [](const Ref<IMapInteractable>& object) { return object.Get() != nullptr; };
    // A spot equals its clamped self only inside the window: at a width of 1000, an x of 1200
    // becomes 1000 and is dropped.
    for (const Ref<IMapInteractable>& object : map->Interactables().Interactables() | std::views::filter(isThere))
        if (const glm::vec2 spot = map->MapCamera().WorldToScreen(object->WorldPosition());
            spot == glm::clamp(spot, glm::vec2(0.0f), glm::vec2(Window::Size())))
            spots.push_back(spot);
    if (Hands hands(m_Game); m_Random.Range(0, 2) == 0 && !hands.IsTaught())
    {
        Note("sets out");
        Explorer(hands).SetOut();
    }
    else
        TapTwice(spots[m_Random.Bits() % spots.size()]);
    for (int frames = m_Random.Range(0, 30); frames > 0; frames--)
        Frames::Step(0.1);
}

/// Moves on a map and orders in a battle take two taps.
void Monkey::TapTwice(const glm::vec2& spot)
{
    Note(Format("taps twice at {0}, {1}", spot.x, spot.y));
    Touch(spot, spot, 1);
    m_Game.Step(m_Random.Range(0, 10));
    Touch(spot, spot, 1);
}

void Monkey::DragAControl()
{
    const Target from = AnyControl();
    const Target to = AnyControl();
    Note(Format("drags {0} onto {1}", from.Path, to.Path));
    Touch(from.Spot, to.Spot, m_Random.Range(2, 12));
}

/// Or no tutorial would ever come to its later steps.
void Monkey::Obey()
{
    const std::optional<glm::vec2> spot = Pupil(m_Game).Asked();
    if (!spot)
        return TapAControl();
    Note("does what he is shown");
    Touch(*spot, *spot, 1);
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
    // The clock moves while the game is paused, so that the time has already passed when it comes
    // back.
    m_Game.SetClock(DateTime::Now() + TimeSpan::FromSeconds(seconds));
    Frames::Pause(false);
    Frames::Step(0.0, seconds);
}

/// By minutes or by years. Now and then the battery is empty, and the device begins in 1970 until he sets it right.
void Monkey::SetTheClock()
{
    // While m_LostTime is set, the next call always restores it. The clock returns to the moment
    // of the loss, so the time spent in 1970 is not added.
    if (m_LostTime || m_Random.Range(0, 10) == 0)
    {
        Note(m_LostTime ? "sets the clock right" : "has an empty battery");
        const DateTime lost = DateTime::Now();
        m_Game.SetClock(m_LostTime.value_or(DateTime(1970, 1, 1)));
        m_LostTime = m_LostTime ? std::nullopt : std::optional(lost);
        return;
    }
    // The exponent is drawn, not the hours, so small and huge jumps both occur: -1 gives 6
    // minutes, 2 gives 100 hours and 5 about 11 years.
    const float hours = std::pow(10.0f, m_Random.Range(-1.0f, 5.0f)) * (m_Random.Range(0, 5) == 0 ? -1.0f : 1.0f);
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
    // Braces evaluate from left to right, so x is drawn before y and the same seed gives the same
    // spot.
    return glm::vec2(Window::Size()) * glm::vec2{m_Random.Value(), m_Random.Value()};
}

// Needs at least one frame, as the release is fed in the last one. With 2 frames there is a move
// to the midpoint and then the release at the end; with 1 there is only the release. The closing
// step lets the game see it.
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
    // Called before the deed is done, so the screen named is the one on which he did it.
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
