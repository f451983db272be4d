/*
 * Declares the component that draws an arena's header from its id, with the widgets to fill and
 * the two tables it reads.
 */
#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Icon;
class Image;
class Label;
}

namespace Vardun
{

class ArenaObjectRepository;
class ArenaRankConfiguration;
class FractionBanner;

/// An arena's crest, number and name, in the colours of its faction.
class ArenaHeader final : public Engine::Component
{
public:
    // The id is a rank and may be one past the last.
    void SetArena(int id);

private:
    Engine::Ref<Engine::Icon> ArenaIcon;
    Engine::Ref<Engine::Label> ArenaName;
    Engine::Ref<Engine::Label> ArenaRank;
    const ArenaObjectRepository* Arenas = nullptr;
    // Read only for the last rank, which caps the number shown.
    const ArenaRankConfiguration* m_Ranks = nullptr;
    Engine::Ref<Engine::Image> m_Field;
    // All of them get the same faction.
    std::vector<Engine::Ref<FractionBanner>> m_Banners;

    BOOST_DESCRIBE_CLASS(ArenaHeader, (Engine::Component), (), (),
                         (ArenaIcon, ArenaName, ArenaRank, Arenas, m_Ranks, m_Field, m_Banners))
};

}
