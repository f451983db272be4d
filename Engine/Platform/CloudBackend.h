#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"

namespace Engine
{

/// A tree of JSON on a server. Paths are names with `/` between them: "users/7", "users/7/name". The first name of a
/// path belongs to the user or the account that is the first to write there; nobody else reads or writes it, whoever
/// knows the name.
class CloudBackend
{
public:
    virtual ~CloudBackend() = default;

    /// Whether the device has what the backend needs.
    virtual Task<bool> Check() = 0;

    /// Anonymously, and on the same device always as the same user. Fails with a `PlatformError`, as without a network
    /// on the first start.
    virtual Task<> SignIn() = 0;
    virtual bool IsSignedIn() const = 0;

    /// From now on the signed-in user also has what belongs to an account of a social network. The server checks the
    /// token and gives the account's id. Fails with a `PlatformError`.
    virtual Task<std::string> LinkAccount(std::string token) = 0;
    /// True when the server has ended the link.
    virtual Task<bool> UnlinkAccount() = 0;

    /// The node as JSON text, empty when there is nothing. None when it could not be read: the caller knows no more
    /// than before. May take for ever; set a limit with `Within`.
    virtual Task<std::optional<std::string>> Read(std::string path) = 0;
    /// Replaces the whole node. True when the server has it; may take for ever.
    virtual Task<bool> Write(std::string path, std::string json) = 0;
    /// The same for a node that shall belong to the linked account. False without one.
    virtual Task<bool> WriteForAccount(std::string path, std::string json) = 0;
    virtual Task<bool> Clear(std::string path) = 0;
    /// Writes that have not reached the server never will; their tasks give false.
    virtual void DropUnsent() = 0;
};

}
