#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Story/IStoryteller.h"

namespace Vardun
{

class IMapService;
class IScreenHolderLocator;
class MapDataManager;

class Storyteller final : public IStoryteller, public IInitializableContext
{
public:
    explicit Storyteller(MapDataManager& data) : m_Data(data) {}

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    std::optional<StoryMoment> Due() const override;
    bool IsAbout(const Hero* hero) const override;
    Engine::Task<bool> Tell(StoryMoment moment) override;

private:
    MapDataManager& m_Data;
    IMapService* m_Maps = nullptr;
    IScreenHolderLocator* m_Screens = nullptr;
};

}
