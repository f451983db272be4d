/*
 * Refuses a tree without a root, because running one goes straight through that pointer.
 */
#include "Engine/Trees/BehaviourTree.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

void BehaviourTree::CheckFields()
{
    if (!Root)
        throw std::invalid_argument("A tree needs its root");
}

}

ENGINE_TYPE(Engine::TreeNode);
ENGINE_TYPE(Engine::BehaviourTree);
