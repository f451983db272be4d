/*
 * Compares each source field with each target field and copies where both the name and the exact
 * value type agree, without any conversion.
 */
#include "Packages/Tables/BaseAutoMapper.h"

namespace Orlamet
{

void CopyCommonFields(const void* from, const Engine::Type& fromType, void* to, const Engine::Type& toType)
{
    for (const Engine::Field& source : fromType.Fields())
        for (const Engine::Field& target : toType.Fields())
            if (source.Name == target.Name && *source.Value->Info == *target.Value->Info)
                target.Value->Copy(target.In(to), source.In(from));
}

}
