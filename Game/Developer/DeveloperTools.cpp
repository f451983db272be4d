/*
 * Hooks the developer tools into each game context and gives the other tools a way to reach the
 * running game. The constructor leaves a static callback with VardunGameContext, which puts a copy
 * of the tools' template under the context. The installer then registers the debug services there,
 * and Context, Services and Screens look them up afresh at each call.
 */
#include "Game/Developer/DeveloperTools.h"

#include "Engine/Content/Content.h"
#include "Engine/Storage/Files.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/Menu/DebugService.h"
#include "Game/Developer/Overlay/MapDebugPanel.h"
#include "Game/Developer/Overlay/StatusLines.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Startup/VardunGameContext.h"

namespace Vardun
{

ENGINE_TYPE(DeveloperSettings);
ENGINE_TYPE(DebugServiceInstaller);

DeveloperTools::DeveloperTools()
{
    VardunGameContext::Extension = [](Engine::SceneObject& context) {
        AddContent();
        Engine::MakeCopy(*Engine::Content::Template("Developer/Tools"), &context);
    };
}

DeveloperTools::~DeveloperTools()
{
    // The hook is static, so the end of one DeveloperTools removes it for any other: keep one at a
    // time.
    VardunGameContext::Extension = nullptr;
}

void DeveloperTools::AddContent()
{
    // Goes from the content root to its sibling: /work/Content leads to
    // /work/Game/Developer/Content.
    Engine::Content::AddFolder(std::filesystem::path(Engine::ContentFolder().Root()).parent_path() /
                               "Game/Developer/Content");
}

VardunGameContext& DeveloperTools::Context()
{
    VardunGameContext* context = VardunGameContext::Instance();
    if (!context || !context->IsInitialised())
        throw std::runtime_error("The game has not started");
    return *context;
}

Orlamet::ILocator& DeveloperTools::Services()
{
    return Context().ServiceLocator();
}

Orlamet::IScreenHolder& DeveloperTools::Screens()
{
    return *Service<IScreenHolderLocator>().GetScreenHolder();
}

const DeveloperSettings& DeveloperSettings::Get()
{
    // Adds the folder itself, because settings may be asked for before a context has run the hook.
    DeveloperTools::AddContent();
    const auto* settings = Engine::Content::Load<DeveloperSettings>("Settings/Developer");
    Orlamet::Guard::ThrowIfNull(settings);
    return *settings;
}

namespace
{

struct BattleSetupTool final : IBattleSetupTool
{
    void Show() override { Cheats::Setup(); }
};

}

void DebugServiceInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<DebugService>(context);
    Install<BattleSetupTool>(context);
    context.DependencyManager().Register(Owner().Get<MapDebugPanel>());

    // With another kind of time service the cast gives null, and no timer is shown.
    const auto* clock = dynamic_cast<DebugTimeService*>(context.ServiceLocator().Get<Orlamet::ITimeService>());
    if (clock && clock->TimeShift() > Engine::TimeSpan())
        TimerDebugView::Show(*clock);
}

}
