#pragma once

#include <memory>
#include <vector>

#include "Engine/Events/Event.h"
#include "Game/Progress/Challenges/ChallengeSettings.h"
#include "Game/Progress/Challenges/IChallengeRewards.h"
#include "Game/Progress/Challenges/Kinds/ChallengeModule.h"

namespace Vardun
{

class IChallengeDataRepository;

/// One run of a challenge. The service calls Initialise, Start, at the end Finish, and DeInitialize. A screen may hold
/// it longer: it can then still be read, but it earns, gives and saves nothing.
class IChallenge
{
public:
    virtual ~IChallenge() = default;

    /// A step was reached or claimed, or the run is no longer fresh.
    Engine::Event<> OnChanged;

    virtual const ChallengeSettingId& ChallengeId() const = 0;
    virtual IChallengeRewards& Rewards() = 0;
    virtual const ChallengeModules& Modules() const = 0;
    virtual int CurrentPoints() const = 0;
    /// It began while the game was running, and the player has not seen it yet.
    virtual bool IsFreshStart() const = 0;
    virtual void SetFreshStart(bool isFresh) = 0;

    /// Takes up its saved record, or begins one.
    virtual void Initialise(IVardunGameContext& context, IChallengeDataRepository& repository) = 0;
    /// Stops it, and leaves the record for the next start of the game.
    virtual void DeInitialize() = 0;
    virtual void Start() = 0;
    /// Stops it, and deletes the record.
    virtual void Finish() = 0;

    const ChallengeSettings& Settings() const { return *ChallengeId().GetSettings(); }

    /// Those of its modules that are of a kind, in order.
    template <class TModule>
    std::vector<const TModule*> ModulesOf() const
    {
        std::vector<const TModule*> found;
        for (const auto& module : Modules())
            if (const auto* ofKind = dynamic_cast<const TModule*>(module.get()))
                found.push_back(ofKind);
        return found;
    }
};

}
