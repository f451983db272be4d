/*
 * Declares the installer of the player's services, which needs one settings object.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class PlayerDetailsSettings;

/// The player: the account, heroes, army and spells.
class PlayerAccountDetailsInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    // The type is qualified because the member has the same name as its class.
    const Vardun::PlayerDetailsSettings* PlayerDetailsSettings = nullptr;

    BOOST_DESCRIBE_CLASS(PlayerAccountDetailsInstaller, (ServiceInstaller), (), (), (PlayerDetailsSettings))
};

}
