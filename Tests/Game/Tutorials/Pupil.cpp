/*
 * Plays tutorials the way a player would: it reads from the scene where a tap is asked for and
 * feeds a touch at that spot. FollowUntil is the loop beneath Learn; each round asks Follow for a
 * tap, runs Meanwhile if none was wanted, and then plays one more frame. Time in the game passes
 * through Step alone, so AfterFrame runs after each frame played here and ends the whole loop if
 * it throws.
 */
#include "Tests/Game/Tutorials/Pupil.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Tutorials/Overlay/TutorialOverlay.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

namespace
{

Orlamet::IScreenHolder& PupilsScreens()
{
    return *Playing::Service<IScreenHolderLocator>().GetScreenHolder();
}

Engine::SceneObject* OverlayObject()
{
    return PupilsScreens().GetTransform().Owner().Child("TutorialOverlay");
}

/// Where the first of these children is that is shown. Nobody taps beside the screen.
std::optional<glm::vec2> FirstSeen(const Engine::SceneObject& parent, std::initializer_list<const char*> paths)
{
    // The order of the paths is their rank: the first child shown decides, and if it lies off the
    // screen the answer is none, without a look at the later ones. Each path must exist under the
    // parent, shown or hidden.
    const Engine::Camera& camera = *Engine::Camera::Main();
    for (const char* path : paths)
        if (const Engine::SceneObject* child = parent.Child(path); child->IsActiveInScene())
        {
            const glm::vec2 spot = camera.WorldToScreen(child->GetPlace().Position());
            return spot == glm::clamp(spot, {}, glm::vec2(camera.PixelSize())) ? std::optional(spot) : std::nullopt;
        }
    return std::nullopt;
}

}

TutorialOverlay* Pupil::Overlay() const
{
    const Engine::SceneObject* overlay = OverlayObject();
    return overlay && overlay->IsActiveInScene() ? overlay->Get<TutorialOverlay>() : nullptr;
}

std::optional<glm::vec2> Pupil::Asked() const
{
    if (Engine::InputBlock::IsOn())
        return std::nullopt;
    if (const TutorialOverlay* overlay = Overlay())
    {
        // A visible click guide can be followed at once; without one, the overlay must first be
        // readable.
        if (!overlay->WithClickGuide().Visible() && !overlay->CanBeRead())
            return std::nullopt;
        return FirstSeen(overlay->Owner(),
                         {"Hand", "Buttons/Next", "Frame", "Hint/Panel/Tap", "Speakers/Ranger/Panel/Hint",
                          "Speakers/Queen/Panel/Hint", "Speakers/Narrator/Hint"});
    }
    if (const auto* dialogue = PupilsScreens().GetOnStack<CharacterDialogPopup>(true))
        return FirstSeen(dialogue->Owner(), {"Hint"});
    return std::nullopt;
}

bool Pupil::Follow()
{
    if (!Asked())
        return false;
    // The scene may change in these frames and again in BeforeTap, so Asked is called anew after
    // each. The result is true even when the request has vanished by then and no tap is made.
    for (int frame = 0; frame < 30; frame++) // nobody reads faster
        Step();
    if (Asked() && BeforeTap)
        BeforeTap();
    if (const std::optional<glm::vec2> spot = Asked())
        TapAt(*spot);
    return true;
}

void Pupil::FollowUntil(const std::string& what, const std::function<bool()>& isSo, int seconds)
{
    constexpr int FramesOfATap = 20;
    for (int frames = 0; !isSo(); frames++)
    {
        // With the default of 120 seconds this throws once the count passes 7200. A round with a
        // tap adds 21 to it, one without adds 1.
        if (frames > 60 * seconds)
            throw std::runtime_error("The pupil waited in vain on " +
                                     std::string(PupilsScreens().GetTopOnStack()->GetType().Name()) + ": " + what);
        if (Follow())
            frames += FramesOfATap;
        else if (Meanwhile)
            Meanwhile();
        Step();
    }
}

void Pupil::Learn(const std::string& tutorialId, int seconds)
{
    // Another may begin in the frame in which this one ends.
    const auto isOver = [&] { return HasLearnt(tutorialId) && (!OverlayObject() || IsBeingTaught()); };
    FollowUntil(tutorialId + " should be completed", isOver, seconds);
}

bool Pupil::HasLearnt(const std::string& tutorialId)
{
    const TutorialData* data = Playing::Service<ITutorialManager>().GetTutorialData(tutorialId);
    return data && data->Completed;
}

bool Pupil::IsBeingTaught()
{
    return Playing::Service<ITutorialManager>().IsTutorialRunning();
}

void Pupil::TapAt(const glm::vec2& screen)
{
    // Press and release each get a frame of their own.
    for (const Engine::InputKind kind : {Engine::InputKind::Press, Engine::InputKind::Release})
    {
        Engine::Input::Feed({.Kind = kind, .At = screen, .IsTouch = true});
        Step();
    }
}

void Pupil::Step()
{
    m_Game.Step();
    if (AfterFrame)
        AfterFrame();
}

}
