#pragma once

#include <functional>
#include <string>

#include "Engine/Platform/ConsentForm.h"
#include "Engine/Platform/CrashReports.h"
#include "Engine/Platform/OnlineServices.h"
#include "Engine/Platform/SocialSignIn.h"

namespace Engine
{

// What stands for services that a desktop does not have. Each answers in a later frame, and can be made to fail.

class LocalOnlineServices : public OnlineServices
{
public:
    bool IsFailing = false;
    std::string Environment; // that was started last

    Task<> Start(std::string environment) override;
    bool IsReachable() const override { return !IsFailing; }
};

/// Whoever signs in is the same player on all data folders of this machine. The device remembers it.
class LocalSignIn : public SocialSignIn
{
public:
    explicit LocalSignIn(std::string network);

    bool IsFailing = false;
    float Delay = 0.0f;  // real seconds before the player has signed in
    std::string Account; // that the player signs in with; empty when they think better of it

    Task<> Start() override;
    bool IsSignedIn() const override;
    Task<std::string> SignIn() override;
    void SignOut() override;

    /// What a backend asks the network: the account that a token was given for. Empty for any other text, and for a
    /// token that was used before.
    static std::string Redeem(const std::string& token);

private:
    std::string m_File;
};

/// The log is where developers look on their own machine.
class LocalCrashReports : public CrashReports
{
public:
    void SetUserId(std::string_view id) override { m_UserId = id; }
    void Report(std::string_view error) override;

private:
    std::string m_UserId;
};

/// Asks once, and keeps the answer in the data folder. Since nothing leaves this machine, nobody must be asked unless
/// he is said to live in the EEA.
class LocalConsentForm : public ConsentForm
{
public:
    bool IsFailing = false;
    ConsentGeography Geography = ConsentGeography::Other; // where the player lives
    /// Asks him whether he agrees. Without one nobody is asked.
    std::function<Task<bool>()> Form;

    Task<> Update(ConsentRequest request) override;
    Task<bool> LoadIfRequired() override;
    Task<> Show() override;
    bool IsGiven() const override;

private:
    bool m_IsRequired = false;
};

}
