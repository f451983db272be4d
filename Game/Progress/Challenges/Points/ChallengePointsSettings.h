#pragma once

#include <memory>

#include "Packages/Services/Guard.h"
#include "Packages/Settings/SettingsCollection.h"
#include "Packages/Settings/SettingsID.h"

namespace Vardun
{

/// Something that the player has done, as far as its points depend on it.
struct IChallengePointsContext
{
};

/// Tells what a deed of one kind is worth. It may be asked as often as one likes.
template <std::derived_from<IChallengePointsContext> TContext>
class ChallengePointCalculator
{
public:
    virtual ~ChallengePointCalculator() = default;

    virtual int GetPoints(const TContext& pointsContext) const = 0;
};

template <class TContext>
using PointCalculatorOf = std::unique_ptr<ChallengePointCalculator<TContext>>;

class ChallengePointsSettingsBase : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(ChallengePointsSettingsBase, (Engine::Asset), (), (), ())
};

/// The numbers of a calculator.
template <class TContext>
class ChallengePointsSettings : public ChallengePointsSettingsBase
{
public:
    /// A new one each time. Throws std::invalid_argument when a list names something twice.
    virtual PointCalculatorOf<TContext> GetCalculator() const = 0;

private:
    BOOST_DESCRIBE_CLASS(ChallengePointsSettings, (ChallengePointsSettingsBase), (), (), ())
};

class ChallengePointsSettingsCollection final : public Orlamet::StringSettingsCollection<ChallengePointsSettingsBase>
{
public:
    /// The game's.
    static const ChallengePointsSettingsCollection* Loaded();

private:
    BOOST_DESCRIBE_CLASS(ChallengePointsSettingsCollection,
                         (Orlamet::StringSettingsCollection<ChallengePointsSettingsBase>), (), (), ())
};

template <class TContext>
class ChallengePointsSettingsId final : public Orlamet::SettingsID<ChallengePointsSettings<TContext>>
{
    using Base = Orlamet::SettingsID<ChallengePointsSettings<TContext>>;

public:
    using Base::Base;

    /// Throws when the id names no settings for this kind of deed.
    PointCalculatorOf<TContext> GetCalculator() const
    {
        const ChallengePointsSettings<TContext>* settings = this->GetSettings();
        Orlamet::Guard::ThrowIfNull(settings);
        return settings->GetCalculator();
    }

private:
    const Orlamet::ISettingsCollection* GetCollection() const override
    {
        return ChallengePointsSettingsCollection::Loaded();
    }

    BOOST_DESCRIBE_CLASS(ChallengePointsSettingsId, (Base), (), (), ())
};

}
