#pragma once

#include <cstdint>

#include <boost/describe/class.hpp>

namespace Vardun
{

/// The running version is not the one that ran last.
struct AppUpdate
{
    std::int32_t CurrentVersion = 0;
    std::int32_t FromVersion = 0;

    bool operator==(const AppUpdate&) const = default;

    BOOST_DESCRIBE_CLASS(AppUpdate, (), (CurrentVersion, FromVersion), (), ())
};

}
