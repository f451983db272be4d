#pragma once

namespace Orlamet
{

/// Waits for the cloud backend.
class IFirebaseService
{
public:
    virtual ~IFirebaseService() = default;
    /// Once, when the backend can be used.
    virtual void OnFirebaseInitialised() = 0;
};

}
