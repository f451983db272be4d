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
    /// With the name before.
    Engine::Event<const std::string&> OnUsernameChanged;
    Engine::Event<const IntChangeArgs&> OnScoreChange;

    virtual int Level() const = 0;
    virtual int Experience() const = 0;
    virtual const std::string& Username() const = 0;
    /// Trophies.
    virtual int Score() const = 0;

    virtual void AddAccountExperience(int experience) = 0;
    /// Or takes some away, but never more than there are.
    virtual void AddScore(int score) = 0;
    virtual void ChangeUsername(std::string newUsername) = 0;
};

}
