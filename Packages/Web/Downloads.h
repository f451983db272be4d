#pragma once

#include <memory>
#include <string>

#include "Engine/Art/Sprite.h"
#include "Engine/Network/Web.h"

namespace Orlamet
{

/// A picture that was downloaded, and from where.
struct CustomSpriteData
{
    std::shared_ptr<const Engine::Sprite> sprite;
    std::string url;
};

/// A download that is under way.
struct ExtraInfoDownload
{
    Engine::Task<Engine::WebAnswer> www;
    float timeDownload = 0.0f; // seconds so far
    int retryTime = 0;
};

}
