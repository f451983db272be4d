#pragma once

#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include "Engine/Tasks/Task.h"

namespace Engine
{

enum class ConsentGeography
{
    Disabled, // the player is taken to live where he lives
    EEA,
    NotEEA,
    RegulatedUSState,
    Other
};
BOOST_DESCRIBE_ENUM(ConsentGeography, Disabled, EEA, NotEEA, RegulatedUSState, Other)

/// Lets a developer see the form wherever he lives.
struct ConsentDebugSettings
{
    ConsentGeography Geography = ConsentGeography::Disabled;
    std::vector<std::string> TestDevices; // on which that counts, as the service knows them; never logged

    BOOST_DESCRIBE_CLASS(ConsentDebugSettings, (), (Geography, TestDevices), (), ())
};

struct ConsentRequest
{
    bool IsUnderAge = false;
    ConsentDebugSettings Debug;
};

/// Asks players for their consent where the law wants it. The three steps come in this order, and each may fail with a
/// `PlatformError`.
class ConsentForm
{
public:
    virtual ~ConsentForm() = default;

    /// Finds out whether this player must be asked.
    virtual Task<> Update(ConsentRequest request) = 0;
    /// Whether there is a form to show.
    virtual Task<bool> LoadIfRequired() = 0;
    /// Ends when the player has closed it.
    virtual Task<> Show() = 0;

    /// Whether the player has agreed to personal advertisements. False while that is not known.
    virtual bool IsGiven() const = 0;
};

}
