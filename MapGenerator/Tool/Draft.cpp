/*
 * Puts a freshly exported map into a folder of its own and loads it from there as content, so that
 * it can be drawn and checked before it replaces anything. The constructor writes the files under
 * fixed names and loads the settings. Picture and Faults each ask for the scene "Draft" with those
 * settings, so neither needs the other to be called first.
 */
#include "MapGenerator/Tool/Draft.h"

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Drawing/WorldLabel.h"
#include "Engine/Land/LandView.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Text/Format.h"
#include "Game/Map/World/MapInteractables.h"
#include "MapGenerator/Check/MapCheck.h"
#include "MapGenerator/Passes/Stock.h"

namespace Generator
{

namespace
{

constexpr int PixelsPerTile = 30;

void AddLabel(Engine::SceneObject& object, const std::string& text)
{
    Engine::SceneObject& plate = Engine::MakeObject("Note", &object);
    plate.GetPlace().SetLocalPosition({0.0f, -0.9f, 0.0f});
    // At this scale the label's size of 48 comes to about 0.53 units of the object that carries
    // it.
    plate.GetPlace().SetLocalScale(1.0f / 90.0f);
    auto& label = plate.Add<Engine::WorldLabel>();
    label.SetOrder(Engine::LandView::OverFog);
    label.SetSize(48.0f);
    label.SetText(text);
}

}

// Keeps only the first folder of each path: "Scenes/A" is written to "Scenes/Draft.json", and
// "Settings/MapInteractables/B" to "Settings/Draft.json". Other files of the map are passed over.
Draft::Draft(const MapFiles& files, const Engine::Files& folder)
{
    // Of an event's settings the last stands for all: they differ in their numbers alone.
    for (const auto& [path, text] : files)
        if (path.starts_with("Scenes/") || path.starts_with("Settings/MapInteractables/"))
            if (!folder.Write(path.substr(0, path.find('/')) + "/Draft.json", text))
                throw std::runtime_error(folder.Root() + " cannot be written");
    // Added once the files are written, as the load below looks for them there.
    Engine::Content::AddFolder(folder.Root());
    m_Settings = Engine::Content::Load<Vardun::MapInteractablesSettings>("Settings/Draft");
    if (!m_Settings)
        throw std::runtime_error("No pass has made the settings of the map's objects");
}

Engine::Pixels Draft::Picture() const
{
    Engine::SceneObject& scene = OpenMap("Draft", *m_Settings);
    const auto& objects = *scene.GetBelow<Vardun::MapInteractables>();
    // The number shown is Power if it is above 0, and DifficultyModificator otherwise: with 0 and
    // 1.5 the label reads 1.5.
    for (const Vardun::BattleInteractableSettings& battle : m_Settings->Battles)
        AddLabel(objects.Find(battle.Id)->MonoObject().Owner(),
                 Engine::Format("{0}: {1:#,##0.##}", battle.Id,
                                battle.Power > 0.0f ? battle.Power : battle.DifficultyModificator));
    // The frame runs after the labels are added, so that they are part of the scene it updates.
    Engine::Frames::Step(1.0);
    Engine::Window::Open({.Width = 320, .Height = 180});
    // The scale is given in pixels per tile, apart from the small size of the window.
    return scene.GetBelow<Engine::LandView>()->WholePicture(PixelsPerTile);
}

std::vector<std::string> Draft::Faults() const
{
    return CheckMap(OpenMap("Draft", *m_Settings), *m_Settings, BarrierId);
}

}
