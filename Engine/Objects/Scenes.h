#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{

/// What is loaded and goes together.
class Scene
{
public:
    const std::string& Name() const { return m_Name; }
    /// Root objects in order.
    ChildList Roots() const { return ChildList(m_Roots); }

private:
    friend class SceneObject;
    friend class Scenes;

    std::string m_Name;
    std::vector<SceneObject*> m_Roots;
};

/// The loaded scenes, in the order of their loading; the survivors come last.
class Scenes
{
public:
    using Progress = std::function<void(float)>;

    /// Loads a scene of `Content/Scenes` in place of all others. The old ones are gone, their destroy hooks run, before
    /// anything new is created. An unknown scene fails the task and leaves the old ones alone.
    static Task<Scene*> Replace(std::string name, Progress progress = {});
    /// Loads one beside the others; several may be under way at once.
    static Task<Scene*> Add(std::string name, Progress progress = {});
    static void Remove(Scene& scene);

    /// An empty scene, in place of all others.
    static Scene& ReplaceByEmpty(std::string name);

    /// The one that new objects go to; only `Replace` changes it.
    static Scene& Active();
    static Scene* Find(std::string_view name);
    static std::vector<Scene*> All();

    /// Takes a root object (or the root above it) out of its scene, so that it outlives scene changes.
    static void SurviveScenes(SceneObject& object);
    static Scene& Survivors();

    /// Looks through all scenes: active components of a class or interface.
    template <class T>
    static T* First()
    {
        for (Scene* scene : All())
            for (SceneObject* root : scene->Roots())
                if (T* found = root->GetBelow<T>())
                    return found;
        return nullptr;
    }
    template <class T>
    static std::vector<T*> AllOf()
    {
        std::vector<T*> all;
        for (Scene* scene : All())
            for (SceneObject* root : scene->Roots())
                for (T* found : root->GetAllBelow<T>())
                    all.push_back(found);
        return all;
    }
    /// Active objects, in the order of scenes and hierarchy.
    static std::vector<SceneObject*> Tagged(std::string_view tag);
    /// "Scene objects by path" for tools and tests: "Home/Top/Settings"; the first name may be any root's.
    static SceneObject* AtPath(std::string_view path);

private:
    friend class Frames;
    friend class SceneObject;
    friend void Destroy(SceneObject* object);
    friend void Destroy(Component* component);

    friend SceneObject& MakeObject(std::string name, SceneObject* parent);
    friend SceneObject& MakeCopy(const SceneObject& source, SceneObject* parent, Keep keep, Copied copied);

    /// Brings a new object into the scene of its parent, or into the active one.
    static void Adopt(SceneObject& object, SceneObject* parent, const WorldPose* pose = nullptr);
    static Scene& MakeScene(std::string name);
    static void Fill(Scene& scene, const SceneObject& content);
    static void Doom(Object& object);
    /// Hooks of everything doomed first, memory afterwards.
    static void BuryDoomed();
    static std::vector<Ref<Component>> CreatedIn(const std::vector<Ref<Object>>& doomed);
    static bool DoomRoots(Scene& scene);
    static void Reset();
};

}
