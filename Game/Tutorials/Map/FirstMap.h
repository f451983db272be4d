#pragma once

namespace Vardun::FirstMap
{

// The objects of the first map that its story is about.
constexpr int Skeletons = 1;
constexpr int QueensChest = 100051;
constexpr int Caravan = 100055;
constexpr int Wood = 100002;
constexpr int Ore = 100003;
constexpr int Castle = 1002;
constexpr int EdgeOfBlight = 897885;
constexpr int Guard = 8;
constexpr int Well = 9001;
constexpr int Gate = 8001;
constexpr int DungeonEntrance = 501;
constexpr int KeyChest = 100100;

constexpr int DungeonId = 0;

}
