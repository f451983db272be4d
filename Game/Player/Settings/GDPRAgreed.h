/*
 * A condition that holds while the stored GDPR answer equals the wanted one, so passing false
 * tests for consent not given.
 */
#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"

namespace Vardun
{

class GDPRAgreed final : public ServiceCondition<IPlayerSettingsService>
{
public:
    explicit GDPRAgreed(bool shouldAgreed) : m_ShouldAgreed(shouldAgreed) {}

    bool IsTrue() override { return Service().Settings().GDPRAggreed == m_ShouldAgreed; }

private:
    bool m_ShouldAgreed;
};

}
