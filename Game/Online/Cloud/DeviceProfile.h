#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Game/Online/Cloud/ISignInService.h"

namespace Vardun
{

struct UserData;

/// Whether a node still holds a profile that the player has cleared, and whether he knows.
enum class PendingClear
{
    None,
    Untold,
    Told
};

/// The profile as this device holds it in its preferences: whose it is, how new it is, and what replaces it as a whole.
class DeviceProfile
{
public:
    /// The name of a node, from what the device or an account is known by.
    static std::string GetMd5(std::string_view text);
    /// Such a name becomes part of a path.
    static bool IsDataId(std::string_view text);
    /// The name of the device's own node.
    static std::string DeviceId();
    /// The name of the player's node: the device's, or an account's.
    static std::string DataId();
    /// Empty: the device's own again.
    static void SetDataId(const std::string& id);
    static SignInServiceType CurrentSignInServiceType();
    static void SetCurrentSignInServiceType(SignInServiceType type);

    /// Grows with every upload, pause and end. 0 when it is damaged.
    static std::int64_t DataCounter();
    static void SetDataCounter(std::int64_t counter);

    // Whether this device and a node have gone on from the same game.

    /// This device has read the node, or written it, when it had this counter.
    static void Meet(const std::string& dataId, std::int64_t counter);
    /// Before it is sent: whether it has arrived may never be heard.
    static void NoteSending(const std::string& dataId, const UserData& profile);
    /// The node's counter is not above the one that was met.
    static bool HasMet(const std::string& dataId, std::int64_t counter);
    /// The same, or it is what this device has sent last.
    static bool Knows(const std::string& dataId, const UserData& profile);
    /// The player has gone on with the game of this device.
    static void NoteProgress();
    /// He has since the node was met.
    static bool HasProgressSince(const std::string& dataId);
    /// Whatever was done here may be replaced by a newer node.
    static void ForgetProgress();

    /// The counter or one of the ids is none.
    static bool IsDamaged();
    /// Puts usable ones in place of those.
    static void Mend();

    /// What a start does before anything is read: it settles a clear, and the records of earlier versions.
    static void Prepare();
    /// Takes the node's records and its counter. What they replace is kept aside first; when the disk refuses that,
    /// nothing changes and the answer is false. The caller flushes.
    static bool ParseProfileAndFillToPrefs(const std::string& dataId, const UserData& record);
    /// The account that the loaded profile was linked to, until the player has been asked whether to sign in again.
    static std::optional<std::pair<SignInServiceType, std::string>> PreviousAccount();
    static void ForgetPreviousAccount();
    /// Deletes all records. The counter, what this device has met, the account and what the player has set for sound
    /// and speed of drawing stay. So does the list of deliveries: what he throws away is not handed over again. The
    /// nodes that the cloud has failed to clear are marked.
    static void Clear(bool isSignedIn, const std::vector<std::string>& unclearedNodes);
    static PendingClear ClearOf(const std::string& dataId);
    static void SetClearOf(const std::string& dataId, PendingClear state);
    /// True once after a clear by a player who was signed in.
    static bool TakeForceClearSignedIn();
};

}
