#include "Engine/Objects/Scenes.h"

#include "Engine/Content/Content.h"
#include "Engine/Content/ContentStore.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Deadline.h"
#include "Engine/Time/Time.h"

namespace Engine
{

namespace
{

struct Loaded
{
    std::vector<std::unique_ptr<Scene>> Scenes;
    Scene Survivors;
    Scene* Active = nullptr;
    std::vector<Ref<Object>> Doomed;
    std::int64_t LastAdded = -1; // the frame
};

Loaded& All_()
{
    static auto* loaded = new Loaded(); // Refs and scenes may be asked for while static objects go
    return *loaded;
}

/// A scene may bring hundreds of files with it, which takes more than a frame.
Task<const SceneObject*> ReadScene(std::string name)
{
    ContentStore& store = ContentStore::The();
    store.FindTemplate("Scenes/" + name);
    do
        if (Deadline::HasPassed())
            co_await NextFrame();
    while (store.Step());
    const SceneObject* content = Content::SceneTemplate(name);
    if (!content)
        throw std::runtime_error("There is no scene " + name);
    co_return content;
}

}

Scene& Scenes::MakeScene(std::string name)
{
    Scene& scene = *All_().Scenes.emplace_back(std::make_unique<Scene>());
    scene.m_Name = std::move(name);
    return scene;
}

Scene& Scenes::Active()
{
    Loaded& loaded = All_();
    if (!loaded.Active)
        ReplaceByEmpty("Empty");
    return *loaded.Active;
}

Scene& Scenes::Survivors()
{
    return All_().Survivors;
}

std::vector<Scene*> Scenes::All()
{
    std::vector<Scene*> all;
    for (const auto& scene : All_().Scenes)
        all.push_back(scene.get());
    all.push_back(&All_().Survivors);
    return all;
}

Scene* Scenes::Find(std::string_view name)
{
    for (const auto& scene : All_().Scenes)
        if (scene->m_Name == name)
            return scene.get();
    return nullptr;
}

std::vector<SceneObject*> Scenes::Tagged(std::string_view tag)
{
    std::vector<SceneObject*> found;
    const auto search = [&](const auto& self, ChildList objects) -> void {
        for (SceneObject* object : objects)
        {
            if (!object->IsActive())
                continue;
            if (object->Tag == tag)
                found.push_back(object);
            self(self, object->Children());
        }
    };
    for (const Scene* scene : All())
        search(search, scene->Roots());
    return found;
}

SceneObject* Scenes::AtPath(std::string_view path)
{
    const std::string_view name = path.substr(0, path.find('/'));
    for (Scene* scene : All())
        for (SceneObject* root : scene->Roots())
            if (root->Name == name)
            {
                if (name.size() == path.size())
                    return root;
                if (SceneObject* found = root->Child(path.substr(name.size() + 1)))
                    return found;
            }
    return nullptr;
}

void Scenes::Adopt(SceneObject& object, SceneObject* parent, const WorldPose* pose)
{
    object.LinkTo(parent, parent ? parent->m_Scene : &Active(), pose);
}

void Scenes::Fill(Scene& scene, const SceneObject& content)
{
    // The file's roots are children of one template, so that references among them survive the copying. They all enter
    // the scene before the first hook runs.
    SceneObject& whole = MakeTemplateCopy(content);
    for (SceneObject* root : std::exchange(whole.m_Children, {}))
    {
        root->m_Parent = nullptr;
        root->SetScene(&scene);
        scene.m_Roots.push_back(root);
    }
    whole.BuryTree();
    std::vector<Ref<Component>> touched;
    for (SceneObject* root : scene.Roots())
        root->MarkActivity(touched);
    SceneObject::Begin(touched);
}

Task<Scene*> Scenes::Add(std::string name, Progress progress)
{
    if (progress)
        progress(0.0f);
    co_await NextTurn();
    // One a frame, so that a loading screen moves meanwhile.
    while (All_().LastAdded == Time::Frame())
        co_await NextFrame();
    All_().LastAdded = Time::Frame();
    const SceneObject* content = co_await ReadScene(name);
    Scene& scene = MakeScene(std::move(name));
    if (!All_().Active)
        All_().Active = &scene;
    Fill(scene, *content);
    if (progress)
        progress(1.0f);
    co_return &scene;
}

Task<Scene*> Scenes::Replace(std::string name, Progress progress)
{
    if (progress)
        progress(0.0f);
    co_await NextTurn();
    const SceneObject* content = co_await ReadScene(name);
    Scene& scene = ReplaceByEmpty(std::move(name));
    Fill(scene, *content);
    if (progress)
        progress(1.0f);
    co_return &scene;
}

Scene& Scenes::ReplaceByEmpty(std::string name)
{
    Loaded& loaded = All_();
    Scene& fresh = MakeScene(std::move(name));
    loaded.Active = &fresh; // what a last hook still makes comes here
    // All hooks run before the first object is gone: what one scene holds may be used by another to the last.
    for (bool isLeft = true; isLeft;)
    {
        isLeft = false;
        for (std::size_t i = loaded.Scenes.size(); i-- > 0;)
            if (loaded.Scenes[i].get() != &fresh)
                isLeft |= DoomRoots(*loaded.Scenes[i]);
        BuryDoomed();
    }
    std::erase_if(loaded.Scenes, [&](const auto& scene) { return scene.get() != &fresh; });
    return fresh;
}

void Scenes::Remove(Scene& scene)
{
    if (&scene == All_().Active || &scene == &All_().Survivors)
        throw std::logic_error("The scene " + scene.m_Name + " can only be replaced");
    while (DoomRoots(scene)) // again: a hook may have moved something out of a tree that went
        BuryDoomed();
    std::erase_if(All_().Scenes, [&](const auto& loaded) { return loaded.get() == &scene; });
}

/// False when there was nothing that was not doomed before.
bool Scenes::DoomRoots(Scene& scene)
{
    bool isAny = false;
    for (SceneObject* root : scene.Roots())
    {
        isAny |= !root->IsDoomed();
        Doom(*root);
    }
    return isAny;
}

void Scenes::SurviveScenes(SceneObject& object)
{
    SceneObject& root = object.Topmost();
    if (root.m_Scene != &Survivors())
        root.LinkTo(nullptr, &Survivors());
}

void Scenes::Doom(Object& object)
{
    if (object.m_IsDoomed)
        return;
    object.m_IsDoomed = true;
    if (auto* sceneObject = dynamic_cast<SceneObject*>(&object))
        sceneObject->GetPlace().Moved(); // what is drawn and laid out leaves it out from now on
    All_().Doomed.push_back(&object);
}

/// Everything that goes with the doomed and has not heard of its end.
std::vector<Ref<Component>> Scenes::CreatedIn(const std::vector<Ref<Object>>& doomed)
{
    std::vector<Ref<Component>> created;
    const auto add = [&](Component* component) {
        if (component->m_IsCreated)
            created.push_back(component);
    };
    for (const Ref<Object>& object : doomed)
        if (auto* tree = dynamic_cast<SceneObject*>(object.Get()))
            std::ranges::for_each(tree->GetAllBelow<Component>(Search::All), add);
        else if (auto* component = dynamic_cast<Component*>(object.Get()))
            add(component);
    return created;
}

void Scenes::BuryDoomed()
{
    Loaded& loaded = All_();
    while (!loaded.Doomed.empty())
    {
        const std::vector<Ref<Object>> doomed = std::exchange(loaded.Doomed, {});
        for (const Ref<Object>& object : doomed)
            if (auto* tree = dynamic_cast<SceneObject*>(object.Get()))
                tree->UpdateActivity();
            else if (auto* component = dynamic_cast<Component*>(object.Get()))
                component->SetOn(false);
        // A hook may take something out of a tree that goes, to use it again, or bring something in.
        for (auto ending = CreatedIn(doomed); !ending.empty(); ending = CreatedIn(doomed))
            for (const Ref<Component>& component : ending)
                if (component && (component->IsDoomed() || component->Owner().IsDoomedInScene()) &&
                    std::exchange(component->m_IsCreated, false))
                    Frames::Call(*component, &Component::Destroyed);
        for (const Ref<Object>& object : doomed)
            if (auto* tree = dynamic_cast<SceneObject*>(object.Get()))
            {
                tree->Unlink();
                tree->BuryTree();
            }
            else if (auto* component = dynamic_cast<Component*>(object.Get()))
            {
                std::erase(component->Owner().m_Components, component);
                component->Bury();
            }
    }
}

void Scenes::Reset()
{
    ReplaceByEmpty("Empty");
    DoomRoots(Survivors());
    BuryDoomed();
    ReplaceByEmpty("Empty"); // what their last hooks have made
    All_().LastAdded = -1;
}

}
