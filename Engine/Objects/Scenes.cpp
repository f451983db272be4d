#include "Engine/Objects/Scenes.h"

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Tasks/Waits.h"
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

SceneObject* Scenes::Tagged(std::string_view tag)
{
    const auto search = [&](const auto& self, ChildList objects) -> SceneObject* {
        for (SceneObject* object : objects)
        {
            if (!object->IsActive())
                continue;
            if (object->Tag == tag)
                return object;
            if (SceneObject* found = self(self, object->Children()))
                return found;
        }
        return nullptr;
    };
    for (Scene* scene : All())
        if (SceneObject* found = search(search, scene->Roots()))
            return found;
    return nullptr;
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

Scene& Scenes::Fill(const std::string& name, const SceneObject& content)
{
    auto scene = std::make_unique<Scene>();
    scene->m_Name = name;
    Scene& added = *All_().Scenes.emplace_back(std::move(scene));
    if (!All_().Active)
        All_().Active = &added;

    // The file's roots are children of one template, so that references among them survive the copying. They all enter
    // the scene before the first hook runs.
    SceneObject& whole = MakeTemplateCopy(content);
    for (SceneObject* root : std::exchange(whole.m_Children, {}))
    {
        root->m_Parent = nullptr;
        root->SetScene(&added);
        added.m_Roots.push_back(root);
    }
    whole.BuryTree();
    std::vector<Ref<Component>> touched;
    for (SceneObject* root : added.Roots())
        root->MarkActivity(touched);
    SceneObject::Begin(touched);
    return added;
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
    const SceneObject* content = Content::SceneTemplate(name);
    if (!content)
        throw std::runtime_error("There is no scene " + name);
    Scene& scene = Fill(name, *content);
    if (progress)
        progress(1.0f);
    co_return &scene;
}

Task<Scene*> Scenes::Replace(std::string name, Progress progress)
{
    if (progress)
        progress(0.0f);
    co_await NextTurn();
    const SceneObject* content = Content::SceneTemplate(name);
    if (!content)
        throw std::runtime_error("There is no scene " + name);
    ReplaceByEmpty({});
    All_().Scenes.clear();
    All_().Active = nullptr;
    Scene& scene = Fill(name, *content);
    if (progress)
        progress(1.0f);
    co_return &scene;
}

Scene& Scenes::ReplaceByEmpty(std::string name)
{
    Loaded& loaded = All_();
    // All hooks run before the first object is gone: what one scene holds may be used by another to the last.
    for (std::size_t i = loaded.Scenes.size(); i-- > 0;)
        for (SceneObject* root : loaded.Scenes[i]->Roots())
            Doom(*root);
    BuryDoomed();
    loaded.Scenes.clear();
    loaded.Active = loaded.Scenes.emplace_back(std::make_unique<Scene>()).get();
    loaded.Active->m_Name = std::move(name);
    return *loaded.Active;
}

void Scenes::Remove(Scene& scene)
{
    if (&scene == All_().Active || &scene == &All_().Survivors)
        throw std::logic_error("The scene " + scene.m_Name + " can only be replaced");
    Clear(scene);
    std::erase_if(All_().Scenes, [&](const auto& loaded) { return loaded.get() == &scene; });
}

void Scenes::Clear(Scene& scene)
{
    for (SceneObject* root : scene.Roots())
        Doom(*root);
    BuryDoomed();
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

void Scenes::BuryDoomed()
{
    Loaded& loaded = All_();
    while (!loaded.Doomed.empty())
    {
        const std::vector<Ref<Object>> doomed = std::exchange(loaded.Doomed, {});
        std::vector<Ref<Component>> ending;
        for (const Ref<Object>& object : doomed)
            if (auto* tree = dynamic_cast<SceneObject*>(object.Get()))
                for (Component* component : tree->GetAllBelow<Component>(Search::All))
                    ending.push_back(component);
            else if (auto* component = dynamic_cast<Component*>(object.Get()))
                ending.push_back(component);
        for (const Ref<Component>& component : ending)
            if (component)
            {
                component->m_IsOn = false;
                component->UpdateWorking();
            }
        for (const Ref<Component>& component : ending)
            if (component && std::exchange(component->m_IsCreated, false))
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
    Clear(Survivors());
    All_().LastAdded = -1;
}

}
