#pragma once

#include "Game/Tutorials/Runner/TutorialStep.h"

namespace Vardun
{

class IMapInteractable;

/// A step on the map of its command, with the moves that they share.
class MapStep : public AsyncTutorialStep<Orlamet::Screen>
{
public:
    using AsyncTutorialStep::AsyncTutorialStep;

protected:
    /// A command that has given no map gets the one that is loaded.
    void BeforeStart() override;

    /// None when the map has no such object.
    IMapInteractable* FindObject(int id) const;
    /// What a step would have the player do with it is done.
    bool IsUsedUp(const IMapInteractable& object) const;
    /// The camera stays there.
    Engine::Task<> PanTo(glm::vec2 position, float seconds);
    /// Window, hand and hint, until the player has tapped the object. Then the overlay shows nothing.
    Engine::Task<> AskForTap(Engine::Ref<IMapInteractable> target, Avatar avatar);
    // A pause and a message stop the figure: both set it off again.
    /// As near as it gets.
    Engine::Task<> WalkTo(glm::vec3 position);
    /// Near enough to use it. Cancelled when there is no way.
    Engine::Task<> WalkUpTo(Engine::Ref<IMapInteractable> target);

private:
    /// The window's place for an object.
    Orlamet::FocusRect ClickableArea(IMapInteractable& target) const;
    void SetupClickableArea(IMapInteractable& target) const;
    /// It is seen, and nothing lies over it.
    bool IsMapFree() const;
    Engine::Task<> WaitUntilMapIsFree();
    Engine::Task<> CancelWhenStuck(Engine::CancelSource walk);
};

}
