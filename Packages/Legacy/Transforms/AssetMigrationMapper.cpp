/*
 * Finds described members by a dotted path and sets up the rule that carries a TransformAnimator's
 * curve over to its successor. A rule resolves its path when it is applied, not when it is made.
 */
#include "Packages/Legacy/Transforms/AssetMigrationMapper.h"

#include "Engine/Types/Describe.h"
#include "Packages/Animators/TransformAnimatorUltimate.h"
#include "Packages/Legacy/Transforms/TransformAnimator.h"

namespace Orlamet
{

void* ExpressionsExtenstions::Find(void* object, const Engine::Type& type, std::string_view path,
                                   const std::type_info& wanted)
{
    // For "GlobalTimeSettings.EaseCurve" the first call finds the record GlobalTimeSettings, and
    // the second looks for "EaseCurve" inside it.
    const std::size_t dot = path.find('.');
    const Engine::Field* field = type.FindField(path.substr(0, dot));
    // The type must match exactly, since the caller casts the returned void pointer straight to T.
    if (field && dot == std::string_view::npos && *field->Value->Info == wanted)
        return field->In(object);
    if (field && dot != std::string_view::npos && field->Value->Kind == Engine::ValueKind::Record)
        return Find(field->In(object), *field->Value->Class, path.substr(dot + 1), wanted);
    // After a descent this names the inner type and only the rest of the path.
    throw std::invalid_argument(std::string(type.Name()) + " has no such member: " + std::string(path));
}

TransofmAnimatorMapper::TransofmAnimatorMapper()
{
    CreateMap().From(&TransformAnimator::CustomCurve).To("GlobalTimeSettings.EaseCurve");
}

}

ENGINE_TYPE(Orlamet::ObjectField);
ENGINE_TYPE(Orlamet::MissingComponent);
ENGINE_TYPE(Orlamet::MissingComponents);
