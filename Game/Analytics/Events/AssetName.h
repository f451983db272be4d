#pragma once

#include "Engine/Content/Asset.h"
#include "Packages/Analytics/AnalyticsParams.h"

namespace Vardun
{

/// Analytics know content by the names of its files, which are the same in every language. Missing without an asset.
inline Orlamet::AnalyticsValue AssetNameOf(const Engine::Asset* asset)
{
    return asset ? Orlamet::AnalyticsValue(asset->Name()) : Orlamet::AnalyticsValue();
}

}
