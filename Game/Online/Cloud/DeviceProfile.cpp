/*
 * Keeps in the preferences what ties this device to its cloud nodes: the device's id, the id of
 * the node its game uses, the data counter, and marks for what it has met and sent. `Prepare`
 * belongs at the start, before anything else asks for `DataId`, since it converts old records,
 * ends a clear and sets the first marks. After that `Meet`, `NoteSending` and `NoteProgress` write
 * the marks from which `Knows` and `HasProgressSince` answer whether a node or this device has
 * something new. `ParseProfileAndFillToPrefs` takes over a downloaded game, and `Clear` wipes the
 * present one but carries over what must outlast it.
 */
#include "Game/Online/Cloud/DeviceProfile.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Types/Describe.h"
#include "Game/Online/Cloud/UserData.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Persistence/SimpleJsonLocalStorage.h"

namespace Vardun
{

using Engine::Preferences;
using Orlamet::SimpleJsonLocalStorage;

namespace
{

// The store's own preferences. No downloaded profile touches what ends like them.
constexpr std::string_view OwnEnding = "_gvMygD";
constexpr std::string_view DataCounterPrefName = "firebaseDataCounter_gvMygD";
constexpr std::string_view DataIdPrefName = "firebaseDataId_gvMygD";
constexpr std::string_view DeviceIdPrefName = "firebaseDeviceId_gvMygD";
/// The data counter of the next upload when the player last did something.
constexpr std::string_view ProgressPrefName = "frbProgress_gvMygD";
/// An earlier version's mark for a node that may hold another game.
constexpr std::string_view UnsettledNodePrefName = "frbUnsettled_gvMygD";
constexpr std::string_view SignInServicePrefName = "frbSignInSrv_gvMygD";
constexpr std::string_view PreviousServicePrefName = "frbPrevSignInSrv_gvMygD";
constexpr std::string_view PreviousIdPrefName = "frbPrevId_gvMygD";
constexpr std::string_view ForceClearFlagPrefName = "frbClrFlag_gvMygD";
constexpr std::string_view ForceClearCounterPrefName = "frbClrCounter_gvMygD";
constexpr std::string_view ForceClearSignedInPrefName = "frbClrSignedIn_gvMygD";
/// The player's id for analytics.
constexpr std::string_view ZorvIdPrefName = "sk_myv_sdEsxB";
constexpr std::string_view PlayerSettingsKey = "PlayerSettings";
constexpr std::string_view DeliveriesKey = "Purchase_Transactions";
/// The records of the first version, and all that later ones keep of them.
constexpr std::string_view OldProgressKey = "Battle_Progress";
constexpr std::string_view OldArenaPrefName = "Old_Battle_Progress";

/// Every tool that looks for a player's node needs the same.
constexpr std::string_view Salt = "v7#Lq2!wZr9&Tm4x";

struct OldArenaProgress
{
    int ArenaRank = 0;
    int MaxArenaReached = 0;
    BOOST_DESCRIBE_CLASS(OldArenaProgress, (), (ArenaRank, MaxArenaReached), (), ())
};

struct OldBattleProgress
{
    std::optional<OldArenaProgress> ArenaProgres;
    BOOST_DESCRIBE_CLASS(OldBattleProgress, (), (ArenaProgres), (), ())
};

// The ending makes `ParseProfileAndFillToPrefs` pass over this key, as it does for the two below,
// so a downloaded record can neither set nor lift a mark.
std::string PendingClearPrefName(const std::string& dataId)
{
    return "frbClrPending_" + dataId + std::string(OwnEnding);
}

std::string MetPrefName(const std::string& dataId)
{
    return "frbMet_" + dataId + std::string(OwnEnding);
}

std::string SentPrefName(const std::string& dataId)
{
    return "frbSent_" + dataId + std::string(OwnEnding);
}

/// Two devices may count to the same number, but not with the same records.
std::string StampOf(const UserData& profile)
{
    return std::to_string(profile.Counter) + " " + Engine::ToHex(Engine::Md5(Engine::BytesOf(profile.Data)));
}

/// None when something else is stored there.
std::optional<std::int64_t> CounterIn(std::string_view key)
{
    // The fallback tells two cases apart: a missing key gives 0, a valid count for a new game,
    // while a key with something other than a number gives -1 and fails the range check.
    const float counter = Preferences::GetFloat(key, Preferences::Has(key) ? -1.0f : 0.0f);
    if (counter >= 0.0f && counter <= static_cast<float>(UserData::LastCounter))
        return static_cast<std::int64_t>(counter);
    return {};
}

SignInServiceType ServiceIn(std::string_view key)
{
    // A stored number that is neither of the two services counts as not signed in to any.
    const auto type = static_cast<SignInServiceType>(Preferences::GetNumber(key));
    return type == SignInServiceType::Facebook || type == SignInServiceType::Apple ? type : SignInServiceType::Default;
}

bool IsIdDamaged(std::string_view key)
{
    // Stands for a value that is there but is not text. It is no valid id, so it counts as damage,
    // while a missing key gives an empty id and does not.
    constexpr std::string_view noText = "?";
    const std::string id = Preferences::GetText(key, Preferences::Has(key) ? noText : "");
    return !id.empty() && !DeviceProfile::IsDataId(id);
}

/// Every start of a present version names the player's node before it saves a record.
bool HasPresentRecords()
{
    return Preferences::Has(DataIdPrefName) || Preferences::Has(DataCounterPrefName);
}

/// The first version's records are of no use any more, except for the highest arena, which still earns a reward.
void ReplaceOldProgress()
{
    // Without the second check, a present save that still has the old key would be wiped below.
    if (Preferences::GetText(OldProgressKey).empty() || HasPresentRecords())
        return;
    // Nothing is deleted unless a copy was put aside; otherwise the old records stay for the next
    // start.
    if (!Preferences::KeepAside("first-version"))
        return;
    // Must be read before everything is deleted; the highest arena is then written back under a
    // key of its own.
    const auto old = SimpleJsonLocalStorage::GetOrNull<OldBattleProgress>(OldProgressKey);
    Preferences::DeleteAll();
    if (old && old->ArenaProgres)
        Preferences::SetNumber(OldArenaPrefName, old->ArenaProgres->MaxArenaReached);
    else
        Orlamet::LogOf<DeviceProfile>().Warn(OldProgressKey, " names no arena");
    Preferences::Flush();
}

/// After a clear the counter goes on from where it was, so that no copy of the old profile is newer than the new one.
void RestoreCounterAfterClear()
{
    if (Preferences::GetNumber(ForceClearFlagPrefName) != 1)
        return;
    const std::int64_t before = CounterIn(ForceClearCounterPrefName).value_or(0);
    // If the counter was 40 at the clear and is 0 now, it becomes 40. The line after it relies on
    // that, as `NoteProgress` stores the counter plus one, here 41.
    DeviceProfile::SetDataCounter(std::max(before, DeviceProfile::DataCounter()));
    DeviceProfile::NoteProgress(); // another device may still send the old game
    Preferences::Delete(ForceClearFlagPrefName);
    Preferences::Delete(ForceClearCounterPrefName);
    Preferences::Flush();
}

/// A new game has met no node. One of an earlier version has met its own, unless the player has still to choose.
void MeetFirstNodes(bool isNewGame)
{
    const std::string unsettled = Preferences::GetText(UnsettledNodePrefName);
    // Both ids are the same until the player has an account; the second round then finds the mark
    // of the first and skips it.
    for (const std::string& node : {DeviceProfile::DeviceId(), DeviceProfile::DataId()})
    {
        if (Preferences::Has(MetPrefName(node)))
            continue;
        // With 0, any node that has a higher counter is news to this device. With the present
        // counter, the node is known up to there.
        DeviceProfile::Meet(node, isNewGame || node == unsettled ? 0 : DeviceProfile::DataCounter());
        if (node == unsettled)
            DeviceProfile::NoteProgress();
    }
    // Deleted only after both marks are set, as it decides what they become. Later starts find the
    // marks and need it no more.
    Preferences::Delete(UnsettledNodePrefName);
}

}

bool DeviceProfile::IsDataId(std::string_view text)
{
    // The form of an MD5 digest in lower-case hex, which is what `GetMd5` makes.
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == text.npos;
}

std::string DeviceProfile::GetMd5(std::string_view text)
{
    // The digest is taken of the reversed salt, the text, the reversed text and the salt: "ab"
    // goes in as "abba" between the two salts. Another order would give other ids, and a device
    // that has to make its id anew would no longer find its node.
    std::string salted(Salt.rbegin(), Salt.rend());
    salted.append(text).append(text.rbegin(), text.rend()).append(Salt);
    return Engine::ToHex(Engine::Md5(Engine::BytesOf(salted)));
}

std::string DeviceProfile::DeviceId()
{
    // The stored id wins, so it stays the same even if the hardware's id should change later.
    std::string id = Preferences::GetText(DeviceIdPrefName);
    if (id.empty())
    {
        Engine::Device& device = *Engine::Platform::Current().Device;
        id = GetMd5(device.HardwareId.empty() ? device.InstallationId() : device.HardwareId);
        Preferences::SetText(DeviceIdPrefName, id);
    }
    return id;
}

std::string DeviceProfile::DataId()
{
    // Asking for the id also stores it, and from then on `HasPresentRecords` is true. Without an
    // account the game belongs to the device's own node.
    if (Preferences::GetText(DataIdPrefName).empty())
        SetDataId(DeviceId());
    return Preferences::GetText(DataIdPrefName);
}

void DeviceProfile::SetDataId(const std::string& id)
{
    Preferences::SetText(DataIdPrefName, id);
}

SignInServiceType DeviceProfile::CurrentSignInServiceType()
{
    return ServiceIn(SignInServicePrefName);
}

void DeviceProfile::SetCurrentSignInServiceType(SignInServiceType type)
{
    Preferences::SetNumber(SignInServicePrefName, static_cast<int>(type));
}

std::int64_t DeviceProfile::DataCounter()
{
    return CounterIn(DataCounterPrefName).value_or(0);
}

void DeviceProfile::SetDataCounter(std::int64_t counter)
{
    // Capped, because `CounterIn` takes anything above the last counter for damage.
    Preferences::SetFloat(DataCounterPrefName, static_cast<float>(std::min(counter, UserData::LastCounter)));
}

bool DeviceProfile::IsDamaged()
{
    return !CounterIn(DataCounterPrefName) || IsIdDamaged(DeviceIdPrefName) || IsIdDamaged(DataIdPrefName);
}

void DeviceProfile::Mend()
{
    // Looks idle, but `DataCounter` gives 0 for a damaged value, and that is written over it. A
    // good one is stored as it was.
    SetDataCounter(DataCounter());
    if (IsIdDamaged(DeviceIdPrefName))
        Preferences::Delete(DeviceIdPrefName);
    if (IsIdDamaged(DataIdPrefName))
    {
        // The next `DataId` falls back to the device's own id.
        Preferences::Delete(DataIdPrefName);
        SetCurrentSignInServiceType(SignInServiceType::Default); // the account's game is still there to sign in to
    }
}

void DeviceProfile::Meet(const std::string& dataId, std::int64_t counter)
{
    // The mark is set to the given counter even if it was higher before.
    Preferences::SetNumber(MetPrefName(dataId), static_cast<std::int32_t>(counter));
}

void DeviceProfile::NoteSending(const std::string& dataId, const UserData& profile)
{
    Preferences::SetText(SentPrefName(dataId), StampOf(profile));
}

bool DeviceProfile::HasMet(const std::string& dataId, std::int64_t counter)
{
    // With a mark of 12, a node at 12 or below has been met and one at 13 has not.
    return counter <= Preferences::GetNumber(MetPrefName(dataId));
}

bool DeviceProfile::Knows(const std::string& dataId, const UserData& profile)
{
    // The stamp recognises what this device sent itself, even when no mark was set afterwards.
    // With a mark of 12, a node at 13 is known if its records are those last noted as sent, and
    // unknown if they are others.
    return HasMet(dataId, profile.Counter) || Preferences::GetText(SentPrefName(dataId)) == StampOf(profile);
}

void DeviceProfile::NoteProgress()
{
    // One above the counter, because what was done now goes out with the next upload. At counter 7
    // this notes 8: a node met at 7 leaves progress to send, and one met at 8 does not.
    Preferences::SetNumber(ProgressPrefName, static_cast<std::int32_t>(DataCounter() + 1));
}

bool DeviceProfile::HasProgressSince(const std::string& dataId)
{
    return !HasMet(dataId, Preferences::GetNumber(ProgressPrefName));
}

void DeviceProfile::ForgetProgress()
{
    Preferences::Delete(ProgressPrefName);
}

void DeviceProfile::Prepare()
{
    // The order matters. The old records go first, since this deletes all preferences, and the
    // counter must be back before the nodes are met with it.
    ReplaceOldProgress();
    RestoreCounterAfterClear();
    // `HasPresentRecords` is asked before the call begins, because `MeetFirstNodes` stores the
    // data id and would make every game look like an old one. After a clear the restored counter
    // already makes it true.
    MeetFirstNodes(!HasPresentRecords());
}

bool DeviceProfile::ParseProfileAndFillToPrefs(const std::string& dataId, const UserData& record)
{
    UserData::Records taken = record.SavedRecords();
    // An empty record must not blank out a stored one, and the player's analytics id has a field
    // of its own, which is handled below.
    std::erase_if(taken, [](const auto& one) {
        return one.second.empty() || one.first.ends_with(OwnEnding) || one.first == ZorvIdPrefName;
    });
    // A copy is worth keeping only if some stored text would change. Keys that are new here, or
    // hold the same text, do not count.
    const bool replacesSomething = std::ranges::any_of(taken, [](const auto& one) {
        return Preferences::Has(one.first) && Preferences::GetText(one.first) != one.second;
    });
    // Comes before the first write, so that false means the preferences are untouched.
    if (replacesSomething && !Preferences::KeepAside("replaced"))
        return false;

    for (const auto& [key, text] : taken)
        Preferences::SetText(key, text);
    if (!record.ZorvId.empty())
        Preferences::SetText(ZorvIdPrefName, record.ZorvId);
    // The counter does not go back: a record at 5 on a device at 9 leaves it at 9. The mark of the
    // node is still 5, as that is what was seen there.
    SetDataCounter(std::max(record.Counter, DataCounter()));
    Meet(dataId, record.Counter);
    // What was noted before belongs to the game that has just been replaced.
    ForgetProgress();
    Preferences::SetNumber(PreviousServicePrefName, static_cast<std::int32_t>(record.PreviouslySignIn));
    Preferences::SetText(PreviousIdPrefName, record.PreviouslySignInProfileId);
    return true;
}

std::optional<std::pair<SignInServiceType, std::string>> DeviceProfile::PreviousAccount()
{
    const SignInServiceType service = ServiceIn(PreviousServicePrefName);
    const std::string id = Preferences::GetText(PreviousIdPrefName);
    // Both halves are needed; a service without a valid id, or an id without a service, counts as
    // no account.
    if (service == SignInServiceType::Default || !IsDataId(id))
        return {};
    return std::pair(service, id);
}

void DeviceProfile::ForgetPreviousAccount()
{
    Preferences::Delete(PreviousServicePrefName);
    Preferences::Delete(PreviousIdPrefName);
}

void DeviceProfile::Clear(bool isSignedIn, const std::vector<std::string>& unclearedNodes)
{
    // Everything that is to survive is read here, before the preferences are emptied.
    const std::int64_t counter = DataCounter();
    const std::string dataId = DataId();
    const std::string zorvId = Preferences::GetText(ZorvIdPrefName);
    const SignInServiceType signInService = CurrentSignInServiceType();
    const std::string deliveries = Preferences::GetText(DeliveriesKey);
    const auto settings = SimpleJsonLocalStorage::GetOrNull<PlayerSettings>(PlayerSettingsKey);
    const auto metOf = [](const std::string& node) {
        return std::tuple(node, Preferences::GetNumber(MetPrefName(node)), Preferences::GetText(SentPrefName(node)));
    };
    // Without an account both entries are the same node, which is then restored twice with the
    // same values.
    const auto met = {metOf(dataId), metOf(DeviceId())};

    Preferences::DeleteGoodCopy(); // or damage would bring the old profile back
    Preferences::DeleteAll();
    // Tells the next `Prepare` to restore the counter from the line below.
    Preferences::SetNumber(ForceClearFlagPrefName, 1);
    Preferences::SetFloat(ForceClearCounterPrefName, static_cast<float>(counter));
    Preferences::SetNumber(ForceClearSignedInPrefName, isSignedIn);
    // These nodes still hold the old game in the cloud. The mark outlasts the restart, so the
    // clear can be made up for.
    for (const std::string& node : unclearedNodes)
        SetClearOf(node, PendingClear::Untold);
    for (const auto& [node, counter, sent] : met)
    {
        Meet(node, counter);
        Preferences::SetText(SentPrefName(node), sent);
    }
    SetCurrentSignInServiceType(signInService);
    Preferences::SetText(ZorvIdPrefName, zorvId);
    // Otherwise the id stays empty, and the next `DataId` gives the game to the device's own node.
    if (isSignedIn)
        SetDataId(dataId);
    // The cleared game still knows what it was given, so `Missing` does not hand those purchases
    // over again.
    if (!deliveries.empty())
        Preferences::SetText(DeliveriesKey, deliveries);
    // Only these three settings are carried over; any other takes its default.
    if (settings)
        SimpleJsonLocalStorage::Set(PlayerSettingsKey, PlayerSettings{.MusicOff = settings->MusicOff,
                                                                      .SoundOff = settings->SoundOff,
                                                                      .CappedMode = settings->CappedMode});
    // Last, so that the wiped and the restored values go out together.
    Preferences::Flush();
}

PendingClear DeviceProfile::ClearOf(const std::string& dataId)
{
    return static_cast<PendingClear>(Preferences::GetNumber(PendingClearPrefName(dataId)));
}

void DeviceProfile::SetClearOf(const std::string& dataId, PendingClear state)
{
    // A missing key stands for no pending clear, so none is stored for it.
    if (state == PendingClear::None)
        Preferences::Delete(PendingClearPrefName(dataId));
    else
        Preferences::SetNumber(PendingClearPrefName(dataId), static_cast<int>(state));
}

bool DeviceProfile::TakeForceClearSignedIn()
{
    const bool wasSignedIn = Preferences::GetNumber(ForceClearSignedInPrefName) == 1;
    // Deleted on reading: a second call gives false until the next clear.
    Preferences::Delete(ForceClearSignedInPrefName);
    return wasSignedIn;
}

}

ENGINE_TYPE(Vardun::OldArenaProgress);
ENGINE_TYPE(Vardun::OldBattleProgress);
