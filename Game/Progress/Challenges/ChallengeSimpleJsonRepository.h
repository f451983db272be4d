#pragma once

#include "Game/Progress/Challenges/IChallengeDataRepository.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

struct ChallengeUserData
{
    ChallengeSettingId ChallengeId;
    std::string SerializedData; // JSON

    BOOST_DESCRIBE_CLASS(ChallengeUserData, (), (ChallengeId, SerializedData), (), ())
};

struct ChallengesUserDataCollection
{
    std::vector<ChallengeUserData> ActiveChallenges; // in the order in which they began

    BOOST_DESCRIBE_CLASS(ChallengesUserDataCollection, (), (ActiveChallenges), (), ())
};

/// The records of all unfinished runs, as texts inside one saved record.
class ChallengeSimpleJsonRepository final : public IChallengeDataRepository,
                                            public Orlamet::PersistentObjectBase<ChallengesUserDataCollection>
{
public:
    explicit ChallengeSimpleJsonRepository(std::string key) : m_Key(std::move(key)) {}

    std::vector<ChallengeSettingId> ActiveChallenges() const;
    void DeleteData(const ChallengeSettingId& challenge) override;

    std::string Key() const override { return m_Key; }
    void OnLoadSuccessful(ChallengesUserDataCollection loaded) override;
    void OnLoadUnSuccessful() override { m_Entries.clear(); }
    std::optional<ChallengesUserDataCollection> OnSave() override { return ChallengesUserDataCollection{m_Entries}; }

private:
    std::string GetText(const ChallengeSettingId& challenge) const override;
    void SaveText(const ChallengeSettingId& challenge, std::string text) override;

    std::string m_Key;
    std::vector<ChallengeUserData> m_Entries;
};

}
