#pragma once

#include <string>

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{
class Screen;
}

namespace Vardun
{

class ITutorialContext;
class Tutorial;
class TutorialOverlay;

/// A step, as its tutorial sees it: initialised once; set up, started and ended when its turn has come.
class ITutorialStep : public Orlamet::IInitializable<ITutorialContext>
{
public:
    int Index = 0; // its place in the tutorial
    /// Stays false for a step that only waits or shows.
    bool Completed = false;
    Engine::Event<int> OnCompleted;
    /// What it does outlives the game. However often that ends, it is done once; and with the last step of this kind
    /// the tutorial counts as completed.
    virtual bool IsLasting() const { return false; }
    /// A lasting one has a name that no other step of its tutorial has: by that it is known wherever it stands.
    virtual const std::string& Name() const = 0;

    /// From its `Setup` on.
    virtual Tutorial& GetTutorial() const = 0;

    /// The screen is the top of the stack.
    virtual void Setup(Orlamet::Screen* screen, TutorialOverlay& overlay, Tutorial& runningTutorial) = 0;
    /// It is over when it is completed.
    virtual void Start() = 0;
    /// It is over when this ends.
    virtual Engine::Task<> StartAsync() = 0;
    virtual void Complete() = 0;
    /// Once it is over, however that came.
    virtual void End() = 0;
};

}
