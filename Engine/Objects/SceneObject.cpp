/*
 * Keeps a tree of scene objects, with the scene and activity each object caches, in step with
 * every change made here. SetActive and LinkTo end in UpdateActivity, which marks the whole
 * subtree first and runs hooks afterwards, so that hooks find finished flags. Hooks run inside
 * these calls and may change the tree, so components wait for them as Refs. Destroy only queues;
 * Scenes unlinks and buries the tree later.
 */
#include "Engine/Objects/SceneObject.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"

namespace Engine
{

SceneObject::SceneObject(std::string name, const Type& place) : Name(std::move(name))
{
    Attach(place);
}

Component& SceneObject::Attach(const Type& type)
{
    auto* component = dynamic_cast<Component*>(type.MakeObject());
    if (!component)
        throw std::logic_error("No component can be made of " + type.FullName());
    component->m_Owner = this;
    component->m_Type = &type;
    if (auto* place = dynamic_cast<Place*>(component))
    {
        if (m_Place)
        {
            // A place goes in at the front, so the first entry is the old one; the other
            // components keep their order.
            m_Components.erase(m_Components.begin());
            m_Place->Bury();
        }
        m_Place = place;
        m_Components.insert(m_Components.begin(), component);
    }
    else
        m_Components.push_back(component);
    return *component;
}

Component& SceneObject::Add(const Type& type)
{
    // Needed components go in first, each after its own needs, so on an active object their
    // Created runs before this one's.
    if (const auto* needs = FactOf<Needs>(type))
        for (const Type* needed : needs->Classes)
            if (std::ranges::none_of(m_Components, [&](Component* c) { return c->GetType().Is(*needed); }))
                Add(*needed);
    Component& component = Attach(type);
    if (m_IsActiveInScene)
        Begin({&component});
    return component;
}

void SceneObject::SetActive(bool active)
{
    if (m_IsActive == active)
        return;
    m_IsActive = active;
    UpdateActivity();
}

bool SceneObject::IsDoomedInScene() const
{
    // Doom marks just the object it is given, so what lies below learns of it through its parents.
    return m_IsDoomed || (m_Parent && m_Parent->IsDoomedInScene());
}

void SceneObject::UpdateActivity()
{
    std::vector<Ref<Component>> touched;
    MarkActivity(touched);
    if (m_IsActiveInScene)
        Begin(touched);
    else
        for (const Ref<Component>& component : touched)
            if (component)
                component->UpdateWorking();
}

void SceneObject::MarkActivity(std::vector<Ref<Component>>& touched)
{
    const bool active = m_IsActive && !m_IsDoomed && m_Scene && (!m_Parent || m_Parent->m_IsActiveInScene);
    // Children take nothing but this flag from above, so if it stays, nothing below changes. When
    // a parent is switched on, a child with its own switch off stays false and its subtree is
    // skipped.
    if (active == m_IsActiveInScene)
        return;
    m_IsActiveInScene = active;
    touched.insert(touched.end(), m_Components.begin(), m_Components.end());
    for (SceneObject* child : m_Children)
        child->MarkActivity(touched);
}

void SceneObject::Begin(const std::vector<Ref<Component>>& components)
{
    // Created goes through the whole list before the first UpdateWorking. An earlier hook may have
    // destroyed a component or switched its owner off, hence the checks for each one.
    for (const Ref<Component>& component : components)
        if (component && !component->m_IsCreated && component->m_Owner->m_IsActiveInScene)
        {
            // Set before the hook, so that a Begin nested in it does not call Created twice.
            component->m_IsCreated = true;
            Frames::Call(*component, &Component::Created);
        }
    for (const Ref<Component>& component : components)
        if (component)
            component->UpdateWorking();
}

std::vector<SceneObject*>* SceneObject::Siblings() const
{
    return m_Parent ? &m_Parent->m_Children : m_Scene ? &m_Scene->m_Roots : nullptr;
}

void SceneObject::Unlink()
{
    if (auto* siblings = Siblings())
        std::erase(*siblings, this);
    m_Parent = nullptr;
}

void SceneObject::LinkTo(SceneObject* parent, Scene* scene, const WorldPose* pose)
{
    if (m_Scene)
        s_OrderVersion++;
    // Finds the old siblings through the old parent and scene, so it must come before both are
    // replaced.
    Unlink();
    m_Parent = parent;
    SetScene(scene);
    if (auto* siblings = Siblings())
        siblings->push_back(this);
    if (pose)
        m_Place->SetPose(*pose);
    else
        m_Place->Moved();
    UpdateActivity();
}

void SceneObject::SetScene(Scene* scene)
{
    // A tree shares one scene, so if the top has it already, so does everything below.
    if (m_Scene == scene)
        return;
    m_Scene = scene;
    for (SceneObject* child : m_Children)
        child->SetScene(scene);
}

void SceneObject::SetParent(SceneObject* parent, Keep keep)
{
    if (parent == m_Parent)
        return;
    if (parent && (parent == this || parent->IsBelow(*this)))
        throw std::logic_error(Path() + " cannot become a child of itself");
    // Read before relinking, while the old parents still determine it.
    const WorldPose pose = m_Place->Pose();
    LinkTo(parent, parent ? parent->m_Scene : m_Scene, keep == Keep::WorldPlace ? &pose : nullptr);
}

SceneObject& SceneObject::Topmost()
{
    SceneObject* top = this;
    while (top->m_Parent)
        top = top->m_Parent;
    return *top;
}

bool SceneObject::IsBelow(const SceneObject& other) const
{
    for (const SceneObject* parent = m_Parent; parent; parent = parent->m_Parent)
        if (parent == &other)
            return true;
    return false;
}

SceneObject* SceneObject::Child(std::string_view path) const
{
    const std::string_view name = path.substr(0, path.find('/'));
    for (SceneObject* child : m_Children)
        if (child->Name == name)
        {
            if (name.size() == path.size())
                return child;
            // Sibling names may repeat: for "Panel/Title", a first Panel without a Title is passed
            // over and the next Panel is tried.
            if (SceneObject* found = child->Child(path.substr(name.size() + 1)))
                return found;
        }
    return nullptr;
}

int SceneObject::Index() const
{
    const auto* siblings = Siblings();
    return siblings ? static_cast<int>(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void SceneObject::SetIndex(int index)
{
    auto* siblings = Siblings();
    if (!siblings)
        return;
    // Taken out first, so the index counts the others: among three siblings, 5 is clamped to 2,
    // the end.
    std::erase(*siblings, this);
    siblings->insert(siblings->begin() + std::clamp(index, 0, static_cast<int>(siblings->size())), this);
    s_OrderVersion++;
    m_Place->Moved();
}

std::string SceneObject::Path() const
{
    return m_Parent ? m_Parent->Path() + "/" + Name : Name;
}

// Leaves the list of its own siblings alone; BuryDoomed calls Unlink first for that.
void SceneObject::BuryTree()
{
    // Children are taken out first: whoever asks a buried object finds none.
    for (SceneObject* child : std::exchange(m_Children, {}))
        child->BuryTree();
    for (Component* component : std::exchange(m_Components, {}))
        component->Bury();
    m_Scene = nullptr;
    m_Parent = nullptr;
    Bury();
}

SceneObject& MakeObject(std::string name, SceneObject* parent)
{
    auto* object = new SceneObject(std::move(name), TypeOf<Place>());
    // Under an active parent, or as a root, the place's Created hook runs in here.
    Scenes::Adopt(*object, parent);
    return *object;
}

void Destroy(SceneObject* object)
{
    if (object)
        Scenes::Doom(*object);
}

void Destroy(Component* component)
{
    if (component)
        Scenes::Doom(*component);
}

}
