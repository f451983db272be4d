#pragma once

#include <map>
#include <string>

namespace Vardun
{

struct CloudNode;

/// Leads from a damaged save back to the last whole state: first to the good copy on the device, and the next reading
/// of the cloud then takes the node if that is newer. Never single records: an old one among new ones would part a
/// price from what it bought. Only without any whole state do defaults stand in for what cannot be read.
class SaveRecovery
{
public:
    enum class Outcome
    {
        None,
        Restored,
        Incomplete
    };

    /// At the start, for damage that shows before any record is read: to the file, or to what the
    /// profile is known by.
    static void CheckFile();
    /// For records that cannot be read, by key. `source` is the node that this start has loaded, if any: when they
    /// came from there, it is kept aside and loses its place. The game must restart afterwards.
    static void GoBack(const std::map<std::string, std::string>& damaged, const CloudNode* source);

    /// Defaults stand in for damage: any profile in the cloud is the better one, whatever the counters say.
    static bool HasStandIns();
    /// A whole profile has replaced them.
    static void Restored();
    /// There is nothing better to be had, or the player wants nothing else.
    static void AcceptStandIns();

    /// What the player has still to be told, also after a kill.
    static Outcome Untold();
    static void Told();
};

}
