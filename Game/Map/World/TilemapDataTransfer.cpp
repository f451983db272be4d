/*
 * Copies tiles from source layers to target layers in rings around points of interest, and records
 * finished growths in a file named after the scene. Created reads that file and hooks the events:
 * a point that becomes disabled starts a gradual growth, and showing the map replays the disabled
 * points, at once if they are recorded. Each trigger fans out into one task per growth and kind of
 * list, and then one per pair of layers. These tasks run side by side and nobody awaits them, so
 * they look at the shared flags m_Hidden and m_IsGone to know when to stop.
 */
#include "Game/Map/World/TilemapDataTransfer.h"

#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tiles/TileLayer.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Json.h"
#include "Game/Map/Objects/Afterwards/UsedUpBehaviours.h"
#include "Game/Map/World/VardunWorldMap.h"

namespace Vardun
{

ENGINE_TYPE(ProgressiveTilemapInterest);
ENGINE_TYPE(SubGrowth);
ENGINE_TYPE(RingGrowth);
ENGINE_TYPE(TileMap::MapAlterations);
ENGINE_TYPE(TilemapDataTransfer);

namespace
{

const std::string AlterationsFolder = "SavesMaps";
constexpr float ReplayLock = 0.5f;
constexpr float GrowthLeadIn = 0.5f;

}

void TilemapDataTransfer::DeleteMapAlterations()
{
    Engine::DataFolder().DeleteFolder(AlterationsFolder);
}

std::vector<std::string> TilemapDataTransfer::InterestNames() const
{
    std::vector<std::string> names;
    for (const ProgressiveTilemapInterest& interest : m_PointOfInterests)
        names.push_back(interest.PointOfInterest->Owner().Name);
    return names;
}

void TilemapDataTransfer::Created()
{
    // Sources and targets are matched by index, so with lists of unequal length nothing is loaded
    // or hooked.
    if (!ArePairsWhole())
        return;
    LoadData();
    if (!m_UseProgressive)
        return;
    // The handler keeps a reference to the list's element, so the list must not be resized or
    // reordered once this has run.
    for (const ProgressiveTilemapInterest& interest : m_PointOfInterests)
        interest.PointOfInterest->OnTriggerDisable.Add(
            this, [this, &interest] { TriggerRadiusProgressive(interest, false).Forget(); });
    m_WorldMap->OnShow.Add(this, &TilemapDataTransfer::OnShow);
    m_WorldMap->OnHide.Add(this, &TilemapDataTransfer::OnHide);
}

bool TilemapDataTransfer::ArePairsWhole() const
{
    const auto& log = Orlamet::LogOf<TilemapDataTransfer>();
    if (m_SourceTilemaps.size() != m_TargetTilemaps.size())
        log.Error("The number of conditional source and target tilemaps must be equal.");
    else if (m_CopyAllSourceTilemaps.size() != m_CopyAllTargetTilemaps.size())
        log.Error("The number of unconditional source and target tilemaps must be equal.");
    else
        return true;
    return false;
}

void TilemapDataTransfer::OnShow()
{
    m_Hidden = false;
    ActionTriggerProgressive();
}

void TilemapDataTransfer::OnHide()
{
    // Recorded growths still under way see this before their next ring and end without being
    // recorded.
    m_Hidden = true;
    SaveData();
}

/// Whatever the scene is called, it stays a plain name in that folder.
std::string TilemapDataTransfer::GetFilePath()
{
    std::string name = Engine::Scenes::Active().Name();
    // The parameter is unsigned because std::isalnum is undefined for negative values other than
    // EOF. A scene called "Isle 2.b" becomes "Isle_2_b".
    std::ranges::replace_if(name, [](unsigned char letter) { return !std::isalnum(letter) && letter != '-'; }, '_');
    return AlterationsFolder + "/" + name + "_MapData.json";
}

void TilemapDataTransfer::LoadData()
{
    // This fresh record, with only the scene's name, stays in use when there is no file, when
    // reading yields no value and when it throws.
    m_MapData = {Engine::Scenes::Active().Name()};
    try
    {
        if (const std::optional<std::string> text = Engine::DataFolder().ReadText(GetFilePath()))
            m_MapData = Engine::Json::Read<TileMap::MapAlterations>(*text).value_or(m_MapData);
    }
    catch (const Engine::JsonError& error)
    {
        Orlamet::LogOf<TilemapDataTransfer>().Warn(GetFilePath(), " cannot be read: ", error.what());
    }
}

void TilemapDataTransfer::SaveData() const
{
    Engine::DataFolder().Write(GetFilePath(), Engine::Json::Write(m_MapData));
}

bool TilemapDataTransfer::IsRecorded(const std::string& name) const
{
    return std::ranges::count(m_MapData.InterestsList, name) > 0;
}

void TilemapDataTransfer::AddInterest(const std::string& name)
{
    // Each pair of layers of a growth ends up here; the first adds the name and writes the file,
    // the others return.
    if (IsRecorded(name))
        return;
    m_MapData.InterestsList.push_back(name);
    SaveData();
}

void TilemapDataTransfer::ActionTriggerProgressive()
{
    // Showing the map again within half a second of game time does not start the replay a second
    // time.
    if (Engine::Time::Game() < m_ReplayLockedUntil)
        return;
    m_ReplayLockedUntil = Engine::Time::Game() + ReplayLock;
    for (const ProgressiveTilemapInterest& interest : m_PointOfInterests)
        if (interest.PointOfInterest && interest.PointOfInterest->Disabled())
            TriggerRadiusProgressive(interest, IsRecorded(interest.PointOfInterest->Owner().Name)).Forget();
}

Engine::Task<> TilemapDataTransfer::TriggerRadiusProgressive(const ProgressiveTilemapInterest& interest, bool instant)
{
    const Engine::SceneObject& point = interest.PointOfInterest->Owner();
    // Radius, delays, centre and name are copied before the wait, so nothing after it reads the
    // interest or its place again.
    std::vector<Growth> growths{{interest, Engine::CellAt(point.GetPlace().Position()), instant, point.Name}};
    for (const SubGrowth& sub : interest.SubPoints)
        growths.push_back({sub, Engine::CellAt(sub.PointOfInterest->Position()), instant});

    if (!instant)
        co_await Engine::WaitGame(GrowthLeadIn);
    for (const Growth& growth : growths)
        for (const bool copyAll : {false, true})
            TriggerRefreshRadiusProgressive(growth, copyAll).Forget();
}

// The growth is taken by value because nobody awaits this task: after a wait, the caller's vector
// may be gone, and a reference into it would dangle.
Engine::Task<> TilemapDataTransfer::TriggerRefreshRadiusProgressive(Growth growth, bool copyAll)
{
    for (std::size_t pair = 0; pair < (copyAll ? m_CopyAllSourceTilemaps : m_SourceTilemaps).size(); pair++)
    {
        TransferTileDataInRadiusProgressive(growth, pair, copyAll).Forget();
        // The pairs overlap. With the default delays, the second pair starts at 0.3 seconds, about
        // when the first reaches ring 2.
        if (!growth.IsInstant)
            co_await Engine::WaitGame(growth.Rings.LayerDelay);
    }
}

Engine::Task<> TilemapDataTransfer::TransferTileDataInRadiusProgressive(Growth growth, std::size_t pair, bool copyAll)
{
    for (int ring = 0; static_cast<float>(ring) <= growth.Rings.Radius; ring++)
    {
        // Asked again before each ring, as the map can be hidden or destroyed during the wait.
        if (m_IsGone || (m_Hidden && growth.RecordedAs))
            co_return;
        TransferRing(growth.Centre, ring, pair, copyAll);
        if (!growth.IsInstant)
            co_await Engine::WaitGame(growth.Rings.GrowthDelay);
    }
    // Being hidden no longer matters here, since all rings are written by now. A default radius of
    // 6 makes seven rings, each followed by a wait, so this comes after about 1.05 seconds.
    if (growth.RecordedAs && !m_IsGone)
        AddInterest(*growth.RecordedAs);
}

void TilemapDataTransfer::TransferRing(const glm::ivec2& centre, int ring, std::size_t pair, bool copyAll)
{
    const Engine::TileLayer& source = *(copyAll ? m_CopyAllSourceTilemaps : m_SourceTilemaps)[pair];
    Engine::TileLayer& target = *(copyAll ? m_CopyAllTargetTilemaps : m_TargetTilemaps)[pair];
    // The index is looked up without regard to copyAll, so an entry of 1 marks the second pair in
    // both kinds of list.
    const bool deleteTarget = std::ranges::count(m_DeleteTargetIndex, static_cast<int>(pair)) > 0;
    for (const glm::ivec2 way : Engine::CellBox::Of({0, 0}).Grown(ring))
    {
        const int square = way.x * way.x + way.y * way.y;
        const glm::ivec2 cell = centre + way;
        // Each cell falls into exactly one ring. For ring 2 the squares must be above 1 and at
        // most 4, so (1, 1) with 2 belongs to it, while (1, 0) with 1 was done in ring 1.
        const bool isInRing = square <= ring * ring && (ring == 0 || square > (ring - 1) * (ring - 1));
        if (!isInRing || (!copyAll && !target.Get(cell)))
            continue;
        if (deleteTarget)
            target.Set(cell, nullptr);
        target.Set(cell, source.Get(cell));
    }
}

}
