/*
 * Declares the saved progress of tutorials and the service that offers it by name. Progress passes
 * through m_Data: loading replaces it, the reports of a running tutorial change it, and saving
 * hands out a copy. Whether a tutorial is running is kept apart from it and is not saved.
 */
#pragma once

#include "Game/Core/ITutorialManager.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

// The whole of what is saved. EntryOf adds an entry only when the id is not found, so ids stay
// unique as long as the loaded list has no duplicates.
struct TutorialManagerData
{
    std::vector<TutorialData> Tutorials;

    // Boost.Describe knows only the members listed here, so a new field has to be added to the
    // list as well.
    BOOST_DESCRIBE_CLASS(TutorialManagerData, (), (Tutorials), (), ())
};

/// The saved progress of all tutorials, by their ids.
class TutorialDataStorage : public virtual ITutorialDataStorage,
                            public Orlamet::IInitializable<Orlamet::IGameContext>,
                            public Orlamet::IStarteable,
                            public Orlamet::PersistentObjectBase<TutorialManagerData>
{
public:
    void Initialize(Orlamet::IGameContext& context) override { RegisterToManagerOf(context); }
    void DeInitialize() override {}
    void OnStart() override;

    bool IsTutorialRunning() const override { return m_IsTutorialRunning; }
    const TutorialData* GetTutorialData(int id) const override;

    void TutorialStarted(const Tutorial& tutorial) override;
    void StepCompleted(const ITutorialStep& step) override;
    void TutorialCompleted(const Tutorial& tutorial) override;
    // The entry stays as it was, with the steps completed so far, and nothing is saved here.
    void TutorialAbandoned() override { m_IsTutorialRunning = false; }

private:
    /// A new one when there is none.
    TutorialData& EntryOf(const Tutorial& tutorial);

    void OnLoadSuccessful(TutorialManagerData data) override { m_Data = std::move(data); }
    // A failed load starts with an empty list, as for a new player.
    void OnLoadUnSuccessful() override { m_Data = {}; }
    std::optional<TutorialManagerData> OnSave() override { return m_Data; }

    TutorialManagerData m_Data;
    bool m_IsTutorialRunning = false;
};

/// The same by their names, for the rest of the game.
class TutorialService final : public TutorialDataStorage, public ITutorialManager
{
public:
    std::string Key() const override { return "Tutorials"; }

    bool EntryTutorialCompleted() const override;
    const TutorialDefinition* GetTutorialDefinition(std::string_view name) const override;
    using TutorialDataStorage::GetTutorialData;
    // Would hide the lookup by id from the base class, were it not for the using declaration
    // above.
    const TutorialData* GetTutorialData(std::string_view name) const override;
    void CompleteTutorial(std::string_view name) override;

    void StepCompleted(const ITutorialStep& step) override;
};

}
