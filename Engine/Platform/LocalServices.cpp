/*
 * Plays the online services, sign-in, crash reports and consent form on this machine. What would
 * ask a server goes through `Answer`, which waits a turn and then succeeds or throws, as
 * `IsFailing` said when the call was made.
 */
#include "Engine/Platform/LocalServices.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"

namespace Engine
{

namespace
{

/// As if a server had been asked. The flag is read at once: its owner may be gone when the answer comes.
Task<> Answer(bool isFailing)
{
    co_await NextTurn();
    if (isFailing)
        throw PlatformError("The service cannot be reached.");
}

// Works on copies, so the `LocalSignIn` need not outlive the task. An empty account writes nothing
// and is returned as it is.
Task<std::string> SignInAs(std::string account, std::string file, bool isFailing)
{
    co_await Answer(isFailing);
    if (!account.empty())
        DataFolder().Write(file, account);
    co_return account;
}

}

Task<> LocalOnlineServices::Start(std::string environment)
{
    Environment = std::move(environment);
    return Answer(IsFailing);
}

// `Account` is declared before `m_File` and so is made first, while `network` still has its text;
// swapping the declarations would build it from a moved string.
LocalSignIn::LocalSignIn(std::string network)
    : Account(network + "-player"), m_File("SignIn/" + std::move(network) + ".txt")
{
}

Task<> LocalSignIn::Start()
{
    return Answer(IsFailing);
}

// The file itself is the state: it outlasts the run, and `SignOut` ends the sign-in by deleting
// it.
bool LocalSignIn::IsSignedIn() const
{
    return DataFolder().Exists(m_File);
}

Task<std::string> LocalSignIn::SignIn()
{
    return SignInAs(Account, m_File, IsFailing);
}

void LocalSignIn::SignOut()
{
    DataFolder().Delete(m_File);
}

void LocalCrashReports::Report(std::string_view error)
{
    Logger::For("CrashReports").Error(error, " (player ", m_UserId, ")");
}

Task<> LocalConsentForm::Update()
{
    return Answer(IsFailing);
}

Task<> LocalConsentForm::ShowIfRequired()
{
    return Form ? Form() : Answer(IsFailing);
}

}
