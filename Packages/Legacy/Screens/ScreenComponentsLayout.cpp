/*
 * Adds shared parts to a screen: a copy of the holder template goes under the screen, and a copy
 * of the component goes under that holder. The entries are handled in their listed order. A
 * further call makes new copies, and m_Instance then points to the newest.
 */
#include "Packages/Legacy/Screens/ScreenComponentsLayout.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"
#include "Packages/Utilities/Objects/Rectangles.h"

namespace Orlamet::Legacy
{

namespace
{

Engine::Event<Engine::SceneObject&> g_ComponentInitialised;
const Engine::RestartStep g_ForgetComponentListeners([] { g_ComponentInitialised.Clear(); });

}

Engine::Event<Engine::SceneObject&>& ScreenComponent::OnScreenComponentInitialised()
{
    return g_ComponentInitialised;
}

void ScreenComponent::Instantiate(Engine::SceneObject& screen)
{
    Engine::SceneObject& holder = Engine::MakeCopy(*PlaceHolder, &screen);
    // Last leaves the holder where MakeCopy put it.
    if (SiblingIndex == Legacy::SiblingIndex::First)
        holder.ToBack();
    m_Instance = &Engine::MakeCopy(*ComponentPrefab, &holder, Engine::Keep::LocalPlace, Engine::Copied::Inactive);
    m_Instance->GetPlace().SetLocalScale(glm::vec3(1.0f));
    m_Instance->GetPlace().SetLocalPosition(glm::vec3(0.0f));
    if (InheritParentDimensions)
        SetFillParent(m_Instance->Get<Engine::UIPlace>());
    // The component is still inactive here, so listeners can prepare it before it is switched on.
    g_ComponentInitialised(*m_Instance);
    m_Instance->SetActive(true);
}

void ScreenComponentsLayout::InitializeComponents(Engine::SceneObject& screen)
{
    for (ScreenComponent& component : DynamicComponents)
        component.Instantiate(screen);
}

}

ENGINE_TYPE(Orlamet::Legacy::ScreenComponent);
ENGINE_TYPE(Orlamet::Legacy::ScreenComponentsLayout);
