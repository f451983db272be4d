#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Tiles/CellBox.h"

namespace Engine
{

class TileLayer;

/// The grid of a map. Its children are its layers, and one picture of characters fills them all:
///     "legend": {".": ["Meadow"], "~": ["Meadow", "Water"], "T": ["Meadow", "", "Meadow/Wood"]},
///     "rows": ["TT..~~",
///              "T...~~"]
/// A character lists its tiles in the order of the layers; a space is nothing. The last row is y = 0.
class TileCells : public Component
{
public:
    /// The cells of the rows; without rows, all that the layers hold.
    CellBox Bounds() const;
    /// The active layers of which the land is made, from the lowest up.
    std::vector<TileLayer*> LandLayers() const;

    void CheckFields() override;
    void Created() override;

private:
    std::vector<TileLayer*> AllLayers() const;
    std::vector<TileLayer*> WrittenLayers() const;
    void Write(TileLayer& layer, std::size_t place) const;

    std::map<std::string, std::vector<std::string>> m_Legend;
    std::vector<std::string> m_Rows;

    BOOST_DESCRIBE_CLASS(TileCells, (Component), (), (), (m_Legend, m_Rows))
};

}
