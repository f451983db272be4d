/*
 * Keeps the catalogue of pictures for maps and turns pieces and lights into quads. The catalogue
 * is read from its file on first use; Pieces finds entries by sprite or by kind, and sprites
 * themselves are loaded only when a piece is first drawn.
 */
#include "Engine/Land/Pieces.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Land/LandTiles.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

glm::vec2 PairOf(const JsonValue& list)
{
    return {list.Items().at(0).Number(), list.Items().at(1).Number()};
}

/// The file measures in pixels from the upper left corner, as drawing programs do.
Piece ReadPiece(const std::string& path, const JsonValue& json)
{
    // The size comes first because pointOf needs the height to turn the picture over. In one of
    // 180 x 270 pixels, a foot at (90, 252) becomes (1, 0.2) tiles.
    const glm::vec2 size = PairOf(json["size"]);
    const auto pointOf = [&](const JsonValue& list) {
        const glm::vec2 pixel = PairOf(list);
        return glm::vec2(pixel.x, size.y - pixel.y) / Piece::PixelsPerTile;
    };
    Piece piece{.Path = path, .Size = size / Piece::PixelsPerTile, .Foot = pointOf(json["foot"])};
    if (const JsonValue* footprint = json.Find("footprint"))
        piece.Footprint = PairOf(*footprint);
    for (const JsonValue& flame : json["flames"].Items())
        piece.Flames.emplace_back(pointOf(flame) - piece.Foot, flame.Items().at(2).Number());
    for (const JsonValue& smoke : json["smoke"].Items())
        piece.Smoke.push_back(pointOf(smoke) - piece.Foot);
    return piece;
}

// ByKind points into ByPath, so the pieces are filled in first. An unordered_map never moves its
// elements, and thus Pieces::Of can add more later without harm to those pointers.
struct PieceCatalogue
{
    std::unordered_map<std::string, Piece> ByPath;
    std::map<std::string, std::vector<const Piece*>, std::less<>> ByKind;

    PieceCatalogue()
    {
        const JsonValue file =
            Json::Parse(ContentFolder().ReadText("Art/map/Pieces.json").value_or("{}"), JsonComments::Allowed);
        for (const auto& [path, json] : file["pieces"].All())
            ByPath.emplace(path, ReadPiece(path, json));
        for (const auto& [kind, json] : file["kinds"].All())
            for (int variant = 1; variant <= json["count"].Whole(); variant++)
            {
                // Variants count from 1: the kind "pine" in folder "wood" with a count of 2 needs
                // "wood/pine-1" and "wood/pine-2". One that is not listed makes `at` throw.
                Piece& piece = ByPath.at(json["folder"].Text() + "/" + kind + "-" + std::to_string(variant));
                piece.MayMirror = json["mirror"] == true;
                ByKind[kind].push_back(&piece);
            }
    }

    static PieceCatalogue& The()
    {
        static PieceCatalogue s_Catalogue;
        return s_Catalogue;
    }
};

}

const Sprite& Piece::Picture() const
{
    if (!Loaded)
        Loaded = Sprite::Load(Path);
    return *Loaded;
}

const Piece& Pieces::Of(const Sprite& sprite)
{
    auto& pieces = PieceCatalogue::The().ByPath;
    if (const auto known = pieces.find(sprite.Name()); known != pieces.end())
        return known->second;
    const glm::vec2 size = sprite.Size() / Piece::PixelsPerTile;
    // Stored under its name, so the next call returns the same piece and the reference stays good.
    return pieces[sprite.Name()] = {.Path = sprite.Name(), .Size = size, .Foot = size * 0.5f};
}

std::span<const Piece* const> Pieces::OfKind(std::string_view kind)
{
    const auto& kinds = PieceCatalogue::The().ByKind;
    const auto found = kinds.find(kind);
    if (found == kinds.end())
        throw std::invalid_argument("There are no pieces of the kind \"" + std::string(kind) + "\"");
    return found->second;
}

void AddStamp(std::vector<Vertex>& corners, const Stamp& stamp, float pixelsPerTile)
{
    const SpriteFrame& frame = stamp.What->Picture().Frame(pixelsPerTile / Piece::PixelsPerTile);
    // Turning the first axis round mirrors the picture about its foot, which therefore stays in
    // place.
    const Placement place({stamp.IsMirrored ? -stamp.Size : stamp.Size, 0.0f}, {0.0f, stamp.Size}, stamp.Foot);
    AddQuad(corners, place, stamp.What->Rectangle(), Paint(frame, Pack(stamp.Tint)));
}

void AddLight(std::vector<Vertex>& corners, const glm::vec2& at, const Light& light)
{
    static const Sprite* const s_Light = Sprite::Load("map/fx/light");
    // The strength travels as the alpha of the colour.
    Paint paint(s_Light->Frame(1.0f), Pack(light.Colour.WithAlpha(light.Strength)));
    paint.Glow = 1.0f;
    AddQuad(corners, InWorld, {at - light.Radius, at + light.Radius}, paint);
}

}
