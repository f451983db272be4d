#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Types/Type.h"

namespace Vardun
{

/// A player's profile as one node of the cloud holds it: all saved records in one compressed text, and a few facts
/// beside them. The counter grows with every upload: a device that has met a lower one sees that another has gone on.
struct UserData
{
    using Records = std::vector<std::pair<std::string, std::string>>; // texts by key

    static constexpr int ProfileVersion = 2;
    /// The device keeps the counter as a float, which is exact so far.
    static constexpr std::int64_t LastCounter = 1 << 24;

    std::int64_t Counter = 0;
    std::string Data;
    bool Payer = false;
    bool Force = false;
    std::string AdditionalData;
    bool SignIn = false;
    std::int64_t PreviouslySignIn = 0;
    std::string PreviouslySignInProfileId;
    std::string Info;
    std::string ZorvId;
    std::int64_t Version = ProfileVersion;

    /// Reads a node and unpacks its records. None when any part is damaged or impossible: nothing of such a node is
    /// used. An empty node is an empty profile.
    static std::optional<UserData> Parse(std::string_view json);
    const Records& SavedRecords() const { return m_Records; }

    /// The text for `Data`. Touches nothing else, so it can run on a worker.
    static std::string Pack(const Records& records);

    static constexpr Engine::StoredName StoredNames[] = {{"Counter", "c"},
                                                         {"Data", "d"},
                                                         {"Payer", "p"},
                                                         {"Force", "f"},
                                                         {"AdditionalData", "a"},
                                                         {"SignIn", "sn"},
                                                         {"PreviouslySignIn", "snp"},
                                                         {"PreviouslySignInProfileId", "snid"},
                                                         {"Info", "gi"},
                                                         {"ZorvId", "zid"},
                                                         {"Version", "v"}};

private:
    /// None when the text is no such pack.
    static std::optional<Records> Unpack(std::string_view text);

    Records m_Records;

    BOOST_DESCRIBE_CLASS(UserData, (),
                         (Counter, Data, Payer, Force, AdditionalData, SignIn, PreviouslySignIn,
                          PreviouslySignInProfileId, Info, ZorvId, Version),
                         (), ())
};

}
