#pragma once

#include "Game/Progress/Challenges/IChallengeDataRepository.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

struct ChallengeUserData
{
    ChallengeSettingId ChallengeId;
    std::string SerializedData;           // JSON
    Orlamet::SerializableDateTime Window; // its beginning

    BOOST_DESCRIBE_CLASS(ChallengeUserData, (), (ChallengeId, SerializedData, Window), (), ())
};

struct ChallengesUserDataCollection
{
    std::vector<ChallengeUserData> ActiveChallenges; // in the order in which they began
    std::vector<ChallengeUserData> EndedChallenges;  // the last two of each: a wrong clock may have begun one

    BOOST_DESCRIBE_CLASS(ChallengesUserDataCollection, (), (ActiveChallenges, EndedChallenges), (), ())
};

/// The records of all runs, as texts inside one saved record.
class ChallengeSimpleJsonRepository final : public IChallengeDataRepository,
                                            public Orlamet::PersistentObjectBase<ChallengesUserDataCollection>
{
public:
    explicit ChallengeSimpleJsonRepository(std::string key) : m_Key(std::move(key)) {}

    std::vector<ChallengeSettingId> ActiveChallenges() const;
    /// The saved run goes on in the window that begins there; else the one that a wrong clock has ended in it, or a new
    /// one. False when the saved run is another window's, and this one has its own: then that one has to end first.
    bool Enter(const ChallengeSettingId& challenge, Engine::DateTime window);
    void DeleteData(const ChallengeSettingId& challenge) override;

    std::string Key() const override { return m_Key; }
    void OnLoadSuccessful(ChallengesUserDataCollection loaded) override;
    void OnLoadUnSuccessful() override { OnLoadSuccessful({}); }
    std::optional<ChallengesUserDataCollection> OnSave() override
    {
        return ChallengesUserDataCollection{m_Entries, m_Ended};
    }

private:
    std::string GetText(const ChallengeSettingId& challenge) const override;
    void SaveText(const ChallengeSettingId& challenge, std::string text) override;

    std::string m_Key;
    std::vector<ChallengeUserData> m_Entries;
    std::vector<ChallengeUserData> m_Ended;
};

}
