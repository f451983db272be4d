/*
 * Keeps three global lists of callbacks and runs them from one hidden component each frame. The
 * first `Add` creates that component, so nothing has to be placed in a scene.
 */
#include "Packages/Utilities/Updates/FastUpdate.h"

#include "Engine/Events/Event.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

namespace
{

// Indexed by `UpdateExecutionOrder`: its values must stay 0 to 2, and their order is the order of
// running.
std::array<Engine::Event<>, 3> g_Lists;

// The lists are global, so this step empties them.
const Engine::RestartStep g_Restart([] { g_Lists = {}; });

}

/// Runs the lists at its place among the hooks of the frame.
class FastUpdateMono final : public Engine::Component
{
public:
    void EachFrame() override
    {
        for (const Engine::Event<>& list : g_Lists)
            list();
    }

private:
    BOOST_DESCRIBE_CLASS(FastUpdateMono, (Engine::Component), (), (), ())
};

void FastUpdate::Add(UpdateExecutionOrder list, const Engine::Callback<>& action)
{
    static Engine::Ref<Engine::SceneObject> driver;
    // Made again if the object is gone. It has to outlive scene changes, or the lists would stop
    // running.
    if (!driver)
    {
        driver = &Engine::MakeObject("~FastUpdate");
        Engine::Scenes::SurviveScenes(*driver);
        driver->Add<FastUpdateMono>();
    }
    g_Lists[static_cast<std::size_t>(list)].Add(action);
}

void FastUpdate::Remove(UpdateExecutionOrder list, const Engine::Callback<>& action)
{
    g_Lists[static_cast<std::size_t>(list)].Remove(action);
}

}

ENGINE_TYPE(Orlamet::FastUpdateMono);
