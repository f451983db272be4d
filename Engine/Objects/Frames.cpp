#include "Engine/Objects/Frames.h"

#include <array>
#include <thread>

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"

namespace Engine
{

namespace
{

struct Loop
{
    std::array<std::vector<void (*)()>, 6> Steps;
    std::vector<void (*)()> Clears;

    std::vector<Ref<Component>> Newcomers;
    std::vector<Component*> EachFrame; // in the order of switching on; none where one has left
    std::vector<Component*> AfterFrame;

    std::function<void()> Beginning;
    std::vector<std::function<bool()>> AwaitedAtEnd;
    bool IsRestarting = false;
    bool IsPaused = false;
    bool IsQuitting = false;
};

Loop& TheLoop()
{
    static auto* loop = new Loop(); // filled before main, used until the end
    return *loop;
}

void RunSteps(Frames::Stage stage)
{
    for (void (*step)() : TheLoop().Steps[static_cast<std::size_t>(stage)])
        try
        {
            step();
        }
        catch (const std::exception& error)
        {
            Logger::For("Frames").Error("A step of the frame failed: ", error.what());
        }
}

/// Children before parents; the survivors' scene comes last by itself.
std::vector<Ref<Component>> AllBottomUp(std::uint32_t hook)
{
    std::vector<Ref<Component>> all;
    const auto collect = [&](const auto& self, SceneObject* object) -> void {
        if (!object->IsActiveInScene())
            return;
        for (SceneObject* child : object->Children())
            self(self, child);
        for (Component* component : object->Components())
            if (component->GetType().Hooks() & hook)
                all.push_back(component);
    };
    for (Scene* scene : Scenes::All())
        for (SceneObject* root : scene->Roots())
            collect(collect, root);
    return all;
}

}

void Frames::At(Stage stage, void (*step)())
{
    TheLoop().Steps[static_cast<std::size_t>(stage)].push_back(step);
}

void Frames::AtRestart(void (*clear)())
{
    TheLoop().Clears.push_back(clear);
}

void Frames::Call(Component& component, void (Component::*hook)()) noexcept
{
    const std::string_view name = component.GetType().Name();
    try
    {
        (component.*hook)();
    }
    catch (const std::exception& error)
    {
        Logger::For("Frames").Error(name, component.HasOwner() ? " at " + component.Owner().Path() : "",
                                    " failed: ", error.what());
    }
    catch (...)
    {
        Logger::For("Frames").Error(name, " failed");
    }
}

void Frames::Enlist(Component& component)
{
    Loop& loop = TheLoop();
    const std::uint32_t hooks = component.GetType().Hooks();
    if (!(hooks & Detail::HookFirstFrame))
        component.m_HadFirstFrame = true;
    else if (!component.m_HadFirstFrame)
        loop.Newcomers.push_back(&component);
    if (hooks & Detail::HookEachFrame)
    {
        component.m_EachFrameAt = static_cast<int>(loop.EachFrame.size());
        loop.EachFrame.push_back(&component);
    }
    if (hooks & Detail::HookAfterFrame)
    {
        component.m_AfterFrameAt = static_cast<int>(loop.AfterFrame.size());
        loop.AfterFrame.push_back(&component);
    }
}

void Frames::Delist(Component& component)
{
    Loop& loop = TheLoop();
    if (component.m_EachFrameAt >= 0)
        loop.EachFrame[static_cast<std::size_t>(std::exchange(component.m_EachFrameAt, -1))] = nullptr;
    if (component.m_AfterFrameAt >= 0)
        loop.AfterFrame[static_cast<std::size_t>(std::exchange(component.m_AfterFrameAt, -1))] = nullptr;
}

void Frames::RunFirstFrames()
{
    auto& newcomers = TheLoop().Newcomers;
    for (std::size_t i = 0; i < newcomers.size(); i++)
        if (Component* component = newcomers[i].Get();
            component && component->m_IsWorking && !component->m_HadFirstFrame)
        {
            component->m_HadFirstFrame = true;
            Call(*component, &Component::FirstFrame);
        }
    newcomers.clear();
}

void Frames::RunEach(std::vector<Component*>& list, int Component::* place, void (Component::*hook)())
{
    const std::size_t count = list.size();
    bool hasGaps = false;
    for (std::size_t i = 0; i < count; i++)
        if (Component* component = list[i]; !component)
            hasGaps = true;
        else if (component->m_HadFirstFrame) // who came in this frame's walk begins with the next one
            Call(*component, hook);
    if (!hasGaps)
        return;
    std::erase(list, nullptr);
    for (std::size_t i = 0; i < list.size(); i++)
        list[i]->*place = static_cast<int>(i);
}

void Frames::Step(double seconds, double away)
{
    Loop& loop = TheLoop();
    Time::Advance(seconds, away);
    RunSteps(Stage::Input);
    Tasks::Run();
    RunFirstFrames();
    RunEach(loop.EachFrame, &Component::m_EachFrameAt, &Component::EachFrame);
    RunSteps(Stage::Motion);
    RunEach(loop.AfterFrame, &Component::m_AfterFrameAt, &Component::AfterFrame);
    RunSteps(Stage::Layout);
    RunSteps(Stage::AfterLayout);
    RunSteps(Stage::Draw);
    Scenes::BuryDoomed();
    RunSteps(Stage::End);
    Logger::Deliver();
    if (!loop.IsQuitting && std::exchange(loop.IsRestarting, false))
    {
        const auto begin = std::exchange(loop.Beginning, {});
        Reset();
        if (begin)
            begin();
    }
}

void Frames::Pause(bool paused)
{
    if (std::exchange(TheLoop().IsPaused, paused) == paused)
        return;
    for (const Ref<Component>& component : AllBottomUp(Detail::HookPaused))
        if (component)
            try
            {
                component->ApplicationPaused(paused);
            }
            catch (const std::exception& error)
            {
                Logger::For("Frames").Error(component->GetType().Name(), " failed at a pause: ", error.what());
            }
}

bool Frames::IsPaused()
{
    return TheLoop().IsPaused;
}

void Frames::Quit()
{
    if (std::exchange(TheLoop().IsQuitting, true))
        return;
    for (const Ref<Component>& component : AllBottomUp(Detail::HookQuit))
        if (component)
            Call(*component, &Component::ApplicationQuit);
}

bool Frames::IsQuitting()
{
    return TheLoop().IsQuitting;
}

void Frames::AwaitAtEnd(std::function<bool()> isDone)
{
    TheLoop().AwaitedAtEnd.push_back(std::move(isDone));
}

void Frames::End()
{
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::milliseconds pause(1);
    const Clock::time_point limit = Clock::now() + std::chrono::seconds(3);
    for (const std::function<bool()>& isDone : std::exchange(TheLoop().AwaitedAtEnd, {}))
        while (!isDone() && Clock::now() < limit)
        {
            std::this_thread::sleep_for(pause);
            Time::Advance(0.0, std::chrono::duration<double>(pause).count());
            Tasks::Run();
        }
    Reset();
}

void Frames::Restart(std::function<void()> begin)
{
    TheLoop().Beginning = std::move(begin);
    TheLoop().IsRestarting = true;
}

void Frames::Reset()
{
    Loop& loop = TheLoop();
    loop.AwaitedAtEnd.clear();
    Tasks::BeginDrop();
    Scenes::Reset();
    for (void (*clear)() : loop.Clears)
        clear();
    Tasks::EndDrop();
    loop.IsPaused = loop.IsQuitting = loop.IsRestarting = false;
    loop.Newcomers.clear();
    Time::Reset();
}

}
