#pragma once

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Shows how a class logs. Its lines appear once `Logging.xml` sets its level to debug.
class LoggingExample : public Engine::Component
{
public:
    void FirstFrame() override;
    void EachFrame() override;

private:
    BOOST_DESCRIBE_CLASS(LoggingExample, (Engine::Component), (), (), ())
};

}
