#include "MapGenerator/Pipeline/MapModulesData.h"

#include "Packages/Logging/ClassName.h"

namespace Generator
{

void MapModulesData::Store(const std::type_info& type, std::any data)
{
    if (!m_ModuleGenerationData.insert_or_assign(type, std::move(data)).second)
        Log().Error("Module data for ", Orlamet::ClassName(type), " already exist.");
}

}
