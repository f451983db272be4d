/*
 * Seeds the default sequence with one draw from std::random_device at construction.
 */
#include "Packages/Utilities/Random/SeedRandom.h"

#include <random>

namespace Orlamet
{

SeedRandom::SeedRandom() : m_Random(std::random_device()()) {}

}
