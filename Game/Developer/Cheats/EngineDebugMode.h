#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Vardun
{

class GameCurrency;

/// When it is switched on in the tools' template, every start fills the collection and sets the gold.
class EngineDebugMode final : public Engine::Component
{
public:
    bool UltimateMode = false;
    const GameCurrency* Gold = nullptr;
    int GoldValue = 0;
    int CardsCount = 0;                 // of every unit and spell
    const GameCurrency* Gems = nullptr; // they stay as they are

private:
    void FirstFrame() override;
    Engine::Task<> Fill() const;

    BOOST_DESCRIBE_CLASS(EngineDebugMode, (Engine::Component), (UltimateMode, Gold, GoldValue, CardsCount, Gems), (),
                         ())
};

}
