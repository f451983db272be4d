/*
 * Writes a painted tilemap as the text of a scene: a legend of tile combinations, rows of
 * characters, the layers and the placed objects. The constructor does the groundwork in a fixed
 * order: it picks the layers in use, cuts the map to the land and gives each distinct stack of
 * tiles a character. Text then only reads these. A stack's places match m_Layers by index, so the
 * legend, the rows and the list of layers must all keep to that one order.
 */
#include "MapGenerator/Export/SceneText.h"

#include "Engine/Land/LandTiles.h"
#include "Engine/Objects/Place.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"

ENGINE_TYPE(Generator::MapExporter);
ENGINE_TYPE(Generator::PlacedObject);

namespace Generator
{

namespace
{

// How far the cut reaches beyond the walkable cells.
constexpr int TilesAroundLand = 12;

// The characters to try first for a stack, judged by its topmost tile, so that the rows can be
// read as a picture. Bridges and stamps are told apart before walkability is looked at.
std::string_view CharactersFor(const Engine::Tile& top, bool isWalkable)
{
    if (dynamic_cast<const Engine::BridgeTile*>(&top))
        return "=-";
    if (const auto* stamp = dynamic_cast<const Engine::StampTile*>(&top))
        return stamp->Placing == Engine::StampPlacing::Trees ? "TAYX" : top.Name() == "Mountain" ? "^#M" : "on&@";
    const auto* ground = dynamic_cast<const Engine::GroundTile*>(&top);
    return !isWalkable ? "~%" : ground && ground->IsWay() ? ":;!" : ".,'`";
}

}

SceneText::SceneText(const MapExportData& data) : m_Data(data)
{
    std::vector<Engine::Ref<Engine::TileLayer>> layers = data.Tilemap->Layers;
    // The path goes last, so its tile is the topmost of a stack.
    layers.push_back(data.Tilemap->Path);
    const Engine::CellBox painted = data.Tilemap->Root->Bounds();
    for (const Engine::Ref<Engine::TileLayer>& layer : layers)
        for (const glm::ivec2 cell : painted)
            if (layer->Get(cell))
            {
                m_Layers.push_back(layer.Get());
                break;
            }

    for (const glm::ivec2 cell : painted)
        if (IsWalkable(StackAt(cell)))
            m_Cut = m_Cut.With(Engine::CellBox::Of(cell));
    // With walkable cells from 20 up to 50, the cut runs from 8 to 62, unless the painted area
    // ends sooner.
    m_Cut = m_Cut.Grown(TilesAroundLand).CutTo(painted);

    for (const glm::ivec2 cell : m_Cut)
        if (Stack stack = StackAt(cell); !stack.empty() && std::ranges::count(m_Legend | std::views::keys, stack) == 0)
            m_Legend.emplace_back(stack, NewCharacter(stack));
}

std::string SceneText::Text() const
{
    const glm::ivec2 start = InScene(m_Data.PlayerPosition);
    // Doubled braces come out as single ones, since Format takes single ones for its places.
    return Engine::Format(R"(// Written by "./generate {0}". Change its setup, not this file.
{{"children": [{{"name": "Map", "use": "Map/World", "Figure:at": [{1}.5, {2}.5], "children": [
    {{"name": "TileGrid",
     "TileCells": {{
         "legend": {{
             {3}
         }},
         "rows": [
             {4}
         ]}},
     "children": [
         {5},
         {{"name": "Interactables", "at": [0.5, 0.5], "children": [
             {6}
         ]}}]}}]}}]}}
)",
                          m_Data.ExportScene, start.x, start.y, Legend(), Rows(), Layers(), Objects());
}

SceneText::Stack SceneText::StackAt(const glm::ivec2& cell) const
{
    Stack stack;
    for (const Engine::TileLayer* layer : m_Layers)
        stack.push_back(layer->Get(cell));
    // Empty places at the top are cut off, so that cells with the same tiles share a legend entry.
    // Gaps lower down stay, as they hold the places of the layers above.
    while (!stack.empty() && !stack.back())
        stack.pop_back();
    return stack;
}

bool SceneText::IsWalkable(const Stack& stack) const
{
    // A tile on any solid layer bars the cell, whatever lies on the others, and a cell without
    // tiles isn't walkable either.
    for (std::size_t i = 0; i < stack.size(); i++)
        if (stack[i] && m_Layers[i]->IsSolid())
            return false;
    return !stack.empty();
}

char SceneText::NewCharacter(const Stack& stack) const
{
    // The stack must not be empty. Its last tile is there, as StackAt cuts off empty ends.
    const std::string wanted(CharactersFor(*stack.back(), IsWalkable(stack)));
    // The spare characters leave out n, o, A, M, T, X and Y, which CharactersFor already offers
    // for stamps.
    for (const char character : wanted + "abcdefghijklmpqrstuvwxyzBCDEFGHIJKLNOPQRSUVWZ0123456789")
        if (std::ranges::count(m_Legend | std::views::values, character) == 0)
            return character;
    throw std::runtime_error(m_Data.ExportScene + " has more combinations of tiles than there are characters");
}

std::string SceneText::Legend() const
{
    std::vector<std::string> lines;
    for (const auto& [stack, character] : m_Legend)
    {
        std::vector<std::string> names;
        for (const Engine::Tile* tile : stack)
            names.push_back(Quoted(tile ? tile->LegendName() : ""));
        lines.push_back(Engine::Format("\"{0}\": [{1}]", character, Joined(names, ", ")));
    }
    // Sorted by character, not by the order in which the cells were met.
    std::ranges::sort(lines);
    return Joined(lines, ",\n             ");
}

std::string SceneText::Rows() const
{
    std::vector<std::string> rows;
    // From the highest y down, so that the top of the map is the first row.
    for (int y = m_Cut.High.y - 1; y >= m_Cut.Low.y; y--)
    {
        std::string row;
        for (int x = m_Cut.Low.x; x < m_Cut.High.x; x++)
        {
            const auto entry = std::ranges::find(m_Legend, StackAt({x, y}), &std::pair<Stack, char>::first);
            row += entry == m_Legend.end() ? ' ' : entry->second;
        }
        rows.push_back(Quoted(row));
    }
    return Joined(rows, ",\n             ");
}

std::string SceneText::Layers() const
{
    std::vector<std::string> lines;
    for (const Engine::TileLayer* layer : m_Layers)
        lines.push_back(Engine::Format(R"({{"name": {0}, "TileLayer": {{{1}}}}})", Quoted(layer->Owner().Name),
                                       layer->IsSolid() ? R"("isSolid": true)" : ""));
    return Joined(lines, ",\n         ");
}

std::string SceneText::Objects() const
{
    if (!m_Data.Tilemap->Interactables)
        return {};
    std::vector<std::string> lines;
    for (const PlacedObject* placed : m_Data.Tilemap->Interactables->GetAllBelow<PlacedObject>(Engine::Search::All))
    {
        // Whole cells are enough here: the "Interactables" parent in Text is itself shifted by
        // half a cell, which brings the objects to the middle of theirs.
        const glm::ivec2 cell = InScene(Engine::CellAt(placed->Owner().GetPlace().Position()));
        std::vector<std::string> members{Engine::Format(R"("name": {0}, "use": {1}, "at": [{2}, {3}])",
                                                        Quoted(placed->Owner().Name), Quoted(placed->Template), cell.x,
                                                        cell.y)};
        // Changes are ready-made JSON members and go in unquoted.
        members.insert(members.end(), placed->Changes.begin(), placed->Changes.end());
        lines.push_back("{" + Joined(members, ", ") + "}");
    }
    return Joined(lines, ",\n             ");
}

std::string Joined(const std::vector<std::string>& texts, std::string_view separator)
{
    std::string whole;
    for (const std::string& text : texts)
        whole.append(&text == texts.data() ? "" : separator).append(text);
    return whole;
}

std::string Quoted(std::string_view text)
{
    // The JSON writer adds the quotes and also escapes what needs it inside them.
    return Engine::Json::Write(std::string(text));
}

}
