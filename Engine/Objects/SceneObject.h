#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Types/Type.h"

namespace Engine
{

class Place;
struct WorldPose;
class Scene;
class SceneObject;

/// Children in order. Walking them survives changes among them.
class ChildList
{
public:
    class Walker
    {
    public:
        Walker(const std::vector<SceneObject*>& children, std::size_t at) : m_Children(&children), m_At(at) {}
        SceneObject* operator*() const { return (*m_Children)[m_At]; }
        Walker& operator++()
        {
            m_At++;
            return *this;
        }
        bool operator==(std::default_sentinel_t) const { return m_At >= m_Children->size(); }

    private:
        const std::vector<SceneObject*>* m_Children;
        std::size_t m_At;
    };

    explicit ChildList(const std::vector<SceneObject*>& children) : m_Children(children) {}
    Walker begin() const { return {m_Children, 0}; }
    std::default_sentinel_t end() const { return {}; }
    int Count() const { return static_cast<int>(m_Children.size()); }
    SceneObject* operator[](int index) const { return m_Children[static_cast<std::size_t>(index)]; }

private:
    const std::vector<SceneObject*>& m_Children;
};

enum class Keep
{
    LocalPlace,
    WorldPlace
};

/// Which objects a look-up below an object takes in.
enum class Search
{
    Active,
    All
};

/// A thing in a scene: a name, a place, components that give it its behaviour, and children that move with it. A tree
/// that belongs to no scene is a template: it can be read and copied, and none of its hooks ever runs.
class SceneObject final : public Object
{
public:
    explicit SceneObject(std::string name, const Type& place);

    std::string Name;
    std::string Tag;
    int Layer = 0;

    /// Its own switch. `IsActiveInScene` asks the parents, too. Hooks run inside the call that changes something.
    bool IsActive() const { return m_IsActive; }
    bool IsActiveInScene() const { return m_IsActiveInScene; }
    void SetActive(bool active);
    /// It or one of its parents was destroyed: gone when the frame ends.
    bool IsDoomedInScene() const;

    bool IsTemplate() const { return m_Scene == nullptr; }
    Scene* GetScene() const { return m_Scene; }
    Place& GetPlace() const { return *m_Place; }

    SceneObject* Parent() const { return m_Parent; }
    SceneObject& Topmost();
    void SetParent(SceneObject* parent, Keep keep = Keep::WorldPlace);
    ChildList Children() const { return ChildList(m_Children); }
    /// By name, or by a path of names: "Panel/Title". None when there is no such child.
    SceneObject* Child(std::string_view path) const;
    bool IsBelow(const SceneObject& other) const;

    /// Place among its siblings.
    int Index() const;
    void SetIndex(int index);
    void ToFront() { SetIndex(1 << 30); }
    void ToBack() { SetIndex(0); }
    /// Grows whenever an object of a scene gets another parent or another place among its siblings.
    static unsigned OrderVersion() { return s_OrderVersion; }

    /// "Home/Top/Settings", for logs and tests.
    std::string Path() const;

    template <class T>
    T& Add()
    {
        return static_cast<T&>(Add(TypeOf<T>()));
    }
    Component& Add(const Type& type);

    const std::vector<Component*>& Components() const { return m_Components; }

    /// The first component that is a T (a class or an interface), in component order.
    template <class T>
    T* Get() const;
    template <class T>
    std::vector<T*> GetAll() const;
    /// Itself first, then depth first.
    template <class T>
    T* GetBelow(Search search = Search::Active) const;
    template <class T>
    std::vector<T*> GetAllBelow(Search search = Search::Active) const;
    /// Itself first, then its parents.
    template <class T>
    T* GetAbove() const;

private:
    friend class Component;
    friend class Frames;
    friend class Scenes;
    friend class TreeCopy;

    template <class T>
    void Collect(Search search, std::vector<T*>& found) const;

    Component& Attach(const Type& type);
    std::vector<SceneObject*>* Siblings() const;
    /// Gives it a new parent (none: a root of the scene) and, if asked, its old place in the world.
    void LinkTo(SceneObject* parent, Scene* scene, const WorldPose* pose = nullptr);
    void Unlink();
    void SetScene(Scene* scene);
    /// Follows a change of switches, parent or scene, for itself and all below.
    void UpdateActivity();
    void MarkActivity(std::vector<Ref<Component>>& touched);
    static void Begin(const std::vector<Ref<Component>>& components);
    void BuryTree();

    static inline unsigned s_OrderVersion = 0;

    Scene* m_Scene = nullptr;
    SceneObject* m_Parent = nullptr;
    Place* m_Place = nullptr;
    std::vector<SceneObject*> m_Children;
    std::vector<Component*> m_Components;
    bool m_IsActive = true;
    bool m_IsActiveInScene = false;
};

namespace Detail
{

/// Where an interface lies in an object depends on the object's class alone, so it is looked up once a class.
template <class T>
T* CastComponent(Component* component)
{
    constexpr std::ptrdiff_t unknown = PTRDIFF_MIN;
    constexpr std::ptrdiff_t none = PTRDIFF_MAX;
    static std::vector<std::ptrdiff_t> offsets;
    const auto index = static_cast<std::size_t>(component->GetType().Index());
    if (index >= offsets.size())
        offsets.resize(index + 16, unknown);
    std::ptrdiff_t& offset = offsets[index];
    if (offset == unknown)
    {
        T* target = dynamic_cast<T*>(component);
        offset = target ? reinterpret_cast<char*>(target) - reinterpret_cast<char*>(component) : none;
    }
    return offset == none ? nullptr : reinterpret_cast<T*>(reinterpret_cast<char*>(component) + offset);
}

}

template <class T>
T* SceneObject::Get() const
{
    for (Component* component : m_Components)
        if (T* found = Detail::CastComponent<T>(component))
            return found;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const
{
    std::vector<T*> all;
    for (Component* component : m_Components)
        if (T* found = Detail::CastComponent<T>(component))
            all.push_back(found);
    return all;
}

template <class T>
T* SceneObject::GetBelow(Search search) const
{
    if (search == Search::Active && !m_IsActive)
        return nullptr;
    if (T* found = Get<T>())
        return found;
    for (const SceneObject* child : m_Children)
        if (T* found = child->GetBelow<T>(search))
            return found;
    return nullptr;
}

template <class T>
void SceneObject::Collect(Search search, std::vector<T*>& found) const
{
    if (search == Search::Active && !m_IsActive)
        return;
    for (Component* component : m_Components)
        if (T* match = Detail::CastComponent<T>(component))
            found.push_back(match);
    for (const SceneObject* child : m_Children)
        child->Collect(search, found);
}

template <class T>
std::vector<T*> SceneObject::GetAllBelow(Search search) const
{
    std::vector<T*> found;
    Collect(search, found);
    return found;
}

template <class T>
T* SceneObject::GetAbove() const
{
    for (const SceneObject* object = this; object; object = object->m_Parent)
        if (T* found = object->Get<T>())
            return found;
    return nullptr;
}

/// Gone when the frame ends; harmless for none and when repeated.
void Destroy(SceneObject* object);
void Destroy(Component* component);

/// An empty object in the active scene or below a parent.
SceneObject& MakeObject(std::string name, SceneObject* parent = nullptr);

enum class Copied
{
    AsItIs,
    Inactive // no hook runs until it is activated
};

/// Copies a template or a live object with all below it. References inside the tree point into the copy, others stay.
SceneObject& MakeCopy(const SceneObject& source, SceneObject* parent = nullptr, Keep keep = Keep::LocalPlace,
                      Copied copied = Copied::AsItIs);

/// A copy that belongs to no scene: a template of its own, to be changed before it is used.
SceneObject& MakeTemplateCopy(const SceneObject& source);

/// The same as MakeCopy, given and returned by one of its components.
template <class T>
    requires(!std::is_same_v<T, SceneObject>)
T& MakeCopy(const T& component, SceneObject* parent = nullptr, Keep keep = Keep::LocalPlace,
            Copied copied = Copied::AsItIs)
{
    const Component& source = dynamic_cast<const Component&>(component);
    const auto& siblings = source.Owner().Components();
    const auto index = std::ranges::find(siblings, &source) - siblings.begin();
    SceneObject& copy = MakeCopy(source.Owner(), parent, keep, copied);
    return *Detail::CastComponent<T>(copy.Components()[static_cast<std::size_t>(index)]);
}

}
