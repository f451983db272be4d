#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// The quests of a day, a week or a month.
class VardunGoalSettings : public Engine::Asset
{
public:
    std::string PersistenceKey;

private:
    BOOST_DESCRIBE_CLASS(VardunGoalSettings, (Engine::Asset), (PersistenceKey), (), ())
};

}
