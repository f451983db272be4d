/*
 * Takes a view through its start, its initialisation and the filling of its background. FirstFrame
 * connects the buttons and begins a two-frame wait; actions handed to EnsureAfterStartRun earlier
 * are queued and run when that wait ends. Both InitScreen overloads reach Init by this route. The
 * background is copied from another image or filled through ScreenshotHelper, and the view shares
 * ownership of the last screenshot meanwhile.
 */
#include "Packages/Legacy/Screens/ScreenView.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Packages/Legacy/Screens/ScreenshotHelper.h"
#include "Packages/Logging/ClassName.h"

namespace Orlamet::Legacy
{

void ScreenView::FirstFrame()
{
    InitializeComponents();
    RunStartExecutions().Forget();
    // True before the queue has run, so an action given during the two-frame wait runs at once,
    // ahead of the queued ones.
    m_Started = true;
}

void ScreenView::InitializeComponents()
{
    if (!m_ScreenLayout)
        return;
    m_ScreenLayout->InitializeComponents(Owner());
    // Either button may be absent. Back and OptionsClick are virtual, so a click reaches the
    // override of a derived view.
    if (auto* options = GetScreenComponent<Engine::Button>("OptionsButton"))
        options->OnClick.Add(this, &ScreenView::OptionsClick);
    if (auto* back = GetScreenComponent<Engine::Button>("BackButton"))
        back->OnClick.Add(this, &ScreenView::Back);
}

Engine::Task<> ScreenView::RunStartExecutions()
{
    co_await Engine::NextFrame();
    co_await Engine::NextFrame();
    // Without an owner after the wait, no queued action runs. The exchange empties the member
    // first, so the loop goes over a list of its own.
    if (HasOwner())
        for (const auto& action : std::exchange(m_StartExecutions, {}))
            action();
}

void ScreenView::EnsureAfterStartRun(std::function<void()> action)
{
    if (m_Started)
        action();
    else
        m_StartExecutions.push_back(std::move(action));
}

void ScreenView::InitScreen(Params initParams)
{
    // The captured shared pointer keeps the parameters alive until the queued call. A null one
    // reaches Init as null.
    EnsureAfterStartRun([this, initParams] { Init(initParams.get()); });
}

void ScreenView::InitScreen(std::vector<std::any> initParams)
{
    EnsureAfterStartRun([this, initParams] { Init(initParams); });
}

Engine::Image* ScreenView::Background()
{
    if (!m_BackgroundImage)
        m_BackgroundImage = Owner().Get<Engine::Image>();
    return m_BackgroundImage.Get();
}

void ScreenView::SetBackground(const Engine::Image* other)
{
    if (!other || !Background())
        return;
    m_Screenshot = ScreenshotHelper::GetBackgroundSprite();
    m_BackgroundImage->SetPicture(other->Picture());
    m_BackgroundImage->SetLook(other->Look());
}

Engine::Task<Engine::Image*> ScreenView::RenderBackground(bool render)
{
    if (!Background())
        co_return nullptr;
    // Decides which kind of picture to show when nothing is rendered; after a render, its own
    // result counts instead.
    bool isEffect = ScreenshotHelper::HasNewBlur();
    if (render)
        isEffect = co_await ScreenshotHelper::RenderBlurBackground(Engine::Colour::White);
    if (!isEffect && !m_ShaderedMaterial)
        m_ShaderedMaterial = std::make_shared<Engine::Material>("Legacy/PopupBackground");
    // The effect shows through its material alone, so the picture is then null and this view's
    // hold on a screenshot ends.
    m_Screenshot = isEffect ? nullptr : ScreenshotHelper::GetBackgroundSprite();
    m_BackgroundImage->SetPicture(m_Screenshot.get());
    m_BackgroundImage->SetLook(isEffect ? ScreenshotHelper::GetUIMaterial() : m_ShaderedMaterial);
    co_return m_BackgroundImage.Get();
}

void ScreenView::ThrowWrongParams(const std::type_info& wanted, const ScreenInitParams* found)
{
    // A null pointer is sorted out first, as typeid of its target would throw std::bad_typeid.
    // ScreenInitParams is polymorphic, so the message names the most derived class.
    throw ScreenInitException("Parameters passed are not correct " + ClassName(wanted) + " but found " +
                              (found ? ClassName(typeid(*found)) : "null"));
}

}

ENGINE_TYPE(Orlamet::Legacy::ScreenView);
