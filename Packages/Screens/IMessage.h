#pragma once

namespace Orlamet
{

/// A screen that may come over anything, also where the back key is switched off: it closes this one all the same.
class IMessage
{
public:
    virtual ~IMessage() = default;
};

}
