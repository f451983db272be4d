/*
 * Draws a map in layers, with the objects on it sorted in among the stamps of the land. Things
 * come and go through Enter and Leave; FindSeen picks those in view and sorts them, and DrawAll
 * walks that list once while it asks the LandPainter for the layers between. The land and its
 * painter are made on first use, and Prepare must run before Draw, which takes the painter as it
 * finds it. WholePicture goes the same way with a painter of its own.
 */
#include "Engine/Land/LandView.h"

#include "Engine/Art/Studio.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Land/LandPainter.h"
#include "Engine/Land/LandPicture.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Tiles/TileCells.h"
#include "Engine/Tiles/TileLayer.h"
#include "Engine/Time/Deadline.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

/// So many tiles from its place the largest building still shows.
constexpr float ThingReach = 3.5f;

}

LandView::LandView() = default;
LandView::~LandView() = default;

Land& LandView::GetLand()
{
    if (!m_Land)
        m_Land = std::make_unique<Land>(*m_TileGrid);
    return *m_Land;
}

void LandView::SwitchedOff()
{
    if (m_Painter)
        m_Painter->Rest();
}

void LandView::Destroyed()
{
    DropPictures();
}

// The casts and lookups are done once here, so that drawing need not repeat them for each frame.
void LandView::Enter(WorldDrawable& thing)
{
    const SceneObject& object = thing.Owner();
    m_Things.push_back(
        {&thing, dynamic_cast<LandPicture*>(&thing), object.GetAbove<Foothold>(), object.Get<LandLamp>()});
}

// The last thing fills the gap, which is cheap and harmless, as FindSeen sorts anyway. Since
// things move in memory here and in Enter, the pointers in m_Seen hold only until the next of
// either; whoever reads them calls FindSeen first.
void LandView::Leave(WorldDrawable& thing)
{
    if (const auto found = std::ranges::find(m_Things, &thing, &Thing::What); found != m_Things.end())
    {
        *found = m_Things.back();
        m_Things.pop_back();
    }
}

LandPainter& LandView::GetPainter()
{
    if (!m_Painter)
        m_Painter = std::make_unique<LandPainter>(GetLand(), m_Fog.Get(), static_cast<int>(Piece::PixelsPerTile));
    return *m_Painter;
}

// The area is taken by value because the coroutine goes on after its caller's arguments may be
// gone. The view itself may vanish during the wait too, hence the test of `self` before any member
// is touched.
Task<> LandView::GatherPictures(Area seen)
{
    const Ref<LandView> self = this;
    co_await NextFrame();
    if (self && Deadline::Moment()) // without one, the first frame waits for them
        OrderPictures(seen);
    co_await Studio::Finish();
}

void LandView::OrderPictures(const Area& seen)
{
    GetPainter().Order(seen);
    FindSeen(seen);
    // The corners are not used here. It is the call that DrawAll makes later, with the same
    // fineness.
    for (const Thing* thing : m_Seen)
        thing->What->Corners(1.0f, GetPainter().PixelsPerTile());
}

void LandView::DropPictures()
{
    m_Painter.reset();
}

void LandView::Prepare(Painter& painter, const Camera& camera)
{
    GetPainter().Prepare(painter, camera.Seen(), camera.PixelSize());
}

void LandView::Draw(Painter& painter, const Camera& camera)
{
    DrawAll(painter, *m_Painter, camera.Seen());
}

Pixels LandView::WholePicture(int mostPixelsPerTile)
{
    const CellBox cells = GetLand().Bounds().Grown(2);
    // The whole division rounds down: with 60 cells on the longer side and a largest side of 4096,
    // at most 68 pixels a tile. It comes to 0 when the map has more cells on a side than a texture
    // has pixels.
    const Area seen{cells.Low, cells.High};
    const int pixelsPerTile =
        std::min(mostPixelsPerTile, Texture::LargestSide / std::max(cells.Size().x, cells.Size().y));
    if (pixelsPerTile < 1)
        throw std::invalid_argument("The map is too large for a picture");
    const glm::ivec2 size = cells.Size() * pixelsPerTile;

    Painter& painter = Screening::ThePainter();
    // A painter apart from m_Painter, as this one has another fineness and no fog.
    LandPainter land(GetLand(), nullptr, pixelsPerTile);
    const std::shared_ptr<Texture> picture = Texture::Target(size.x, size.y);
    land.Prepare(painter, seen, size);
    painter.Begin(picture.get(), ViewOf(seen));
    DrawAll(painter, land, seen);
    painter.End();
    return picture->ReadPixels();
}

void LandView::FindSeen(const Area& seen)
{
    const Area near{seen.Low - ThingReach, seen.High + ThingReach};
    m_Seen.clear();
    for (Thing& thing : m_Things)
    {
        const SceneObject& object = thing.What->Owner();
        const glm::vec2 place = object.GetPlace().Position();
        // Nearness is judged by the thing's own place, not by its foothold. Orders from OverFog on
        // are kept however far away they are.
        const bool isNear =
            place.x > near.Low.x && place.x < near.High.x && place.y > near.Low.y && place.y < near.High.y;
        if ((!isNear && thing.What->Order() < OverFog) || thing.What->IsDoomed() || object.IsDoomedInScene())
            continue;
        thing.Foot = place;
        if (thing.Hold)
            thing.Foot = glm::vec2(thing.Hold->Owner().GetPlace().Position()) + glm::vec2(0.0f, thing.Hold->Shift);
        m_Seen.push_back(&thing);
    }
    // Within an order the higher foot comes first, then the one further left: feet at (4, 3), (2,
    // 5) and (1, 3) are drawn as (2, 5), (1, 3), (4, 3). The last comparison settles things on the
    // same spot.
    std::ranges::sort(m_Seen, [](const Thing* a, const Thing* b) {
        if (a->What->Order() != b->What->Order())
            return a->What->Order() < b->What->Order();
        if (a->Foot != b->Foot)
            return a->Foot.y != b->Foot.y ? a->Foot.y > b->Foot.y : a->Foot.x < b->Foot.x;
        return Screening::ComesBefore(a->What->Owner(), b->What->Owner());
    });
}

void LandView::DrawAll(Painter& painter, LandPainter& land, const Area& seen)
{
    FindSeen(seen);
    auto next = m_Seen.begin();
    // Goes on where the call before it stopped, so the limits must rise from call to call and
    // m_Seen must be sorted by order.
    const auto drawBelow = [&](int order) {
        for (; next != m_Seen.end() && (*next)->What->Order() < order; ++next)
        {
            const Thing& thing = **next;
            // Stamps further back go first. With a foot at height 4, a stamp at 6 is drawn before
            // the thing, and one at 3 after it, so that it can cover the thing.
            if (thing.What->Order() == 0)
                land.DrawStampsDownTo(painter, thing.Foot.y);
            if (thing.Picture)
                thing.Picture->Animate();
            const std::vector<Vertex>& corners = thing.What->Corners(1.0f, land.PixelsPerTile());
            painter.Add({corners, thing.What->Look().get(), thing.What->OwnTexture()});
        }
    };

    land.DrawGround(painter);
    drawBelow(0);
    land.DrawBridges(painter);
    drawBelow(1);
    // The stamps in front of the last thing of order 0, or all of them if there was none.
    land.DrawStampsDownTo(painter, std::numeric_limits<float>::lowest());
    DrawAir(painter);
    land.DrawLights(painter);
    drawBelow(OverFog);
    land.DrawFog(painter);
    land.DrawEdge(painter);
    drawBelow(std::numeric_limits<int>::max());
}

// Gathers smoke, flames and lamps in one list for a single call. It reads m_Land directly, so the
// land must have been made, which making a LandPainter sees to.
void LandView::DrawAir(Painter& painter)
{
    const Biome& biome = m_Land->MainBiome();
    m_Air.clear();
    for (const Thing* thing : m_Seen)
    {
        if (thing->Picture)
            thing->Picture->AddAir(m_Air, biome.Fire);
        if (biome.IsDark && thing->Lamp && thing->Lamp->IsOn())
            AddLight(m_Air, thing->What->Owner().GetPlace().Position(), thing->Lamp->Light);
    }
    painter.Add({m_Air});
}

}

ENGINE_TYPE(Engine::LandView);
