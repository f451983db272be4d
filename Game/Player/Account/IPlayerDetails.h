#pragma once

#include <string>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

struct IntChangeArgs;

/// Who plays.
class IPlayerDetails : public virtual Orlamet::IService
{
public:
    static constexpr std::size_t LongestUsername = 18; // letters

    /// With the name before.
    Engine::Event<const std::string&> OnUsernameChanged;
    Engine::Event<const IntChangeArgs&> OnScoreChange;

    virtual int Level() const = 0;
    virtual int Experience() const = 0;
    virtual const std::string& Username() const = 0;
    /// Trophies.
    virtual int Score() const = 0;
    virtual int CurrentArenaRank() const = 0;
    /// 0 where his arena begins, 1 where it ends.
    virtual float CurrentArenaProgress() const = 0;

    virtual void AddAccountExperience(int experience) = 0;
    /// Or takes some away, but never more than there are. He moves from arena to arena with them.
    virtual void AddScore(int score) = 0;
    /// Trimmed, cut to its length and without control characters; when nothing is left, the name stays. It may still
    /// look like markup: labels show it with that switched off.
    virtual void ChangeUsername(std::string newUsername) = 0;
};

}
