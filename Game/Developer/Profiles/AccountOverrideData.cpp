/*
 * Keeps exported profiles as lines of JSON and unpacks one of them at a time. Load() fills the
 * list, SelectOverride() copies one line out of it, and DataId() and ParseProfileData() both read
 * that copy, so the selection has to come first. The number last played with lives apart from
 * this, in the preferences.
 */
#include "Game/Developer/Profiles/AccountOverrideData.h"

#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Online/Cloud/UserData.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Vardun
{

namespace
{

constexpr std::string_view OverridenIdKey = "AccountOverrideID";

/// What an export adds to a profile.
struct FirebaseData
{
    std::string id;

    BOOST_DESCRIBE_CLASS(FirebaseData, (), (id), (), ())
};

}

ENGINE_TYPE(FirebaseData);

int AccountOverrideData::OverridenID()
{
    return Engine::Preferences::GetNumber(OverridenIdKey, -1);
}

void AccountOverrideData::SetOverridenID(int number)
{
    Engine::Preferences::SetNumber(OverridenIdKey, number);
}

void AccountOverrideData::Load(const std::filesystem::path& file)
{
    const std::filesystem::path path = std::filesystem::weakly_canonical(std::filesystem::absolute(file));
    std::optional<std::string> text = Engine::Files(path.parent_path()).ReadText(path.filename().native());
    if (!text)
        throw std::runtime_error(file.string() + " cannot be read");
    // A file with "a\r\nb" becomes "a\n\nb" here. The empty line this makes is erased below, or it
    // would count as a profile.
    std::ranges::replace(*text, '\r', '\n');
    std::vector<std::string> lines = Orlamet::Split(*text, "\n");
    std::erase(lines, "");
    // The order within the file is kept, but earlier profiles move back: after a file of 2 lines
    // the former index 0 is index 2.
    m_Accounts.insert(m_Accounts.begin(), lines.begin(), lines.end());
}

bool AccountOverrideData::SelectOverride(int id)
{
    const bool isThere = id >= 0 && id < GetCount();
    m_SelectedOverride = isThere ? m_Accounts[static_cast<std::size_t>(id)] : "";
    if (isThere)
        Orlamet::LogOf<AccountOverrideData>().Info("Selected account override index-", id, " \n Data: ", DataId());
    return isThere;
}

std::string AccountOverrideData::DataId() const
{
    // Reads the line anew on each call. Broken JSON gives an empty id instead of an exception, so
    // that the messages in ParseProfileData() can be put together for a broken profile too.
    try
    {
        return Engine::Json::Read<FirebaseData>(m_SelectedOverride, Engine::JsonNames::AnyCase)
            .value_or(FirebaseData())
            .id;
    }
    catch (const Engine::JsonError&)
    {
        return {};
    }
}

void AccountOverrideData::ParseProfileData()
{
    if (m_SelectedOverride.empty())
        return;
    const std::optional<UserData> profile = UserData::Parse(m_SelectedOverride);
    if (!profile)
        throw std::runtime_error("UserData are null after reading from JSON " + DataId());
    if (profile->Data.empty())
        throw std::runtime_error("UserData have empty Data after reading from JSON " + DataId());
    m_UserDataParts.clear();
    for (const auto& [key, text] : profile->SavedRecords())
        if (!text.empty() && !m_UserDataParts.insert({key, text}).second)
            throw std::runtime_error("The profile " + DataId() + " has a record twice");
}

}
