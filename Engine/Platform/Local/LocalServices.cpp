/*
 * Stands for online services, sign-in, crash reports and the consent form, with answers that
 * arrive a turn later and fail on demand. Signing in leaves a file, which is what counts as being
 * signed in, and a token held in one table for the whole process, where `Redeem` finds it. For
 * consent, `Update` decides whether a form is due, `LoadIfRequired` tells so, and `Show` saves the
 * answer.
 */
#include "Engine/Platform/Local/LocalServices.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

constexpr std::string_view ConsentFile = "Consent.txt";

/// As if a server had been asked. The flag is read at once: its owner may be gone when the answer comes.
Task<> Answer(bool isFailing)
{
    co_await NextTurn();
    if (isFailing)
        throw PlatformError("The service cannot be reached.");
}

/// Accounts by token.
std::map<std::string, std::string> g_GivenTokens;

// Takes copies, so it needs nothing of its caller while it waits. An empty account gives an empty
// token and leaves no file.
Task<std::string> SignInAs(std::string account, std::string file, bool isFailing)
{
    co_await Answer(isFailing);
    if (account.empty())
        co_return std::string();
    DataFolder().Write(file, account);
    const std::string token = Random::NewUuid();
    g_GivenTokens[token] = std::move(account);
    co_return token;
}

}

Task<> LocalOnlineServices::Start(std::string environment)
{
    Environment = std::move(environment);
    return Answer(IsFailing);
}

LocalSignIn::LocalSignIn(std::string network)
    : Account(network + "-player"), m_File("SignIn/" + std::move(network) + ".txt")
{
}

Task<> LocalSignIn::Start()
{
    return Answer(IsFailing);
}

bool LocalSignIn::IsSignedIn() const
{
    return DataFolder().Exists(m_File);
}

Task<std::string> LocalSignIn::SignIn()
{
    co_await WaitReal(Delay);
    co_return co_await SignInAs(Account, m_File, IsFailing);
}

void LocalSignIn::SignOut()
{
    DataFolder().Delete(m_File);
}

std::string LocalSignIn::Redeem(const std::string& token)
{
    // `extract` removes the token, so it works once; a second try, like an unknown token, gives
    // empty text.
    const auto given = g_GivenTokens.extract(token);
    return given ? given.mapped() : std::string();
}

void LocalCrashReports::Report(std::string_view error)
{
    Logger::For("CrashReports").Error(error, " (player ", m_UserId, ")");
}

Task<> LocalConsentForm::Update(ConsentRequest request)
{
    const ConsentGeography pretended = request.Debug.Geography;
    const ConsentGeography geography = pretended == ConsentGeography::Disabled ? Geography : pretended;
    // Any saved answer counts, also "no". With the debug geography disabled, `Geography` decides;
    // if either way it comes to EEA, an adult without a saved answer gets the form.
    m_IsRequired = geography == ConsentGeography::EEA && !request.IsUnderAge && !DataFolder().Exists(ConsentFile);
    return Answer(IsFailing);
}

Task<bool> LocalConsentForm::LoadIfRequired()
{
    if (!m_IsRequired || !Form)
        co_return false;
    co_await Answer(IsFailing);
    co_return true;
}

Task<> LocalConsentForm::Show()
{
    // Needs `Form` to be set, which `LoadIfRequired` has checked when it answers true. Nothing is
    // saved until the player has answered.
    DataFolder().Write(ConsentFile, co_await Form() ? "yes" : "no");
}

bool LocalConsentForm::IsGiven() const
{
    return DataFolder().ReadText(ConsentFile) == "yes";
}

}

ENGINE_TYPE(Engine::ConsentDebugSettings);
