/*
 * Runs the behaviours beside an object as one use. Initialize collects and orders them,
 * InitializeBehaviours hands them the game context, and InteractAsync awaits them one by one,
 * gathers their results and gives these to the after-behaviours. Only one use runs at a time; a
 * Run marks it, holds the components it needs and watches whether the map is still there.
 */
#include "Game/Map/Objects/InteractableMonoBase.h"

#include "Engine/Objects/Place.h"

namespace Vardun
{

ENGINE_TYPE(InteractableMonoBase);

/// One use of an object. It keeps the memory of the behaviours, which may be destroyed before their turn comes.
class InteractableMonoBase::Run
{
public:
    // Works on its own lists of pointers, so a new Initialize during the run doesn't change what
    // is run. References that are already dead are left out.
    explicit Run(InteractableMonoBase& interactable) : m_Interactable(interactable)
    {
        Keep(interactable.m_InteractionBehaviours, Behaviours);
        Keep(interactable.m_InteractionFinishedBehaviour, AfterBehaviours);
        // An object without a parent would be its own topmost one, and destroying it would then
        // look like the loss of the map.
        if (interactable.Owner().Parent())
            m_Map = &interactable.Owner().Topmost();
        interactable.m_Interacting = true;
    }
    Run(const Run&) = delete;
    // Also runs when a behaviour throws, so the object can be used again and each Hold gets its
    // Release.
    ~Run()
    {
        m_Interactable.m_Interacting = false;
        for (Engine::Object* kept : m_Kept)
            kept->Release();
    }

    /// The rest of the run would then act on the next map.
    bool IsMapGone() const { return m_Map && !*m_Map; }

    std::vector<IInteractionBehaviour*> Behaviours;
    std::vector<IInteractionFinishedBehaviour*> AfterBehaviours;

private:
    template <class T>
    void Keep(const std::vector<Engine::Ref<T>>& behaviours, std::vector<T*>& kept)
    {
        for (const Engine::Ref<T>& behaviour : behaviours)
            if (behaviour)
            {
                kept.push_back(behaviour.Get());
                m_Kept.emplace_back(behaviour.GetObject())->Hold();
            }
    }

    InteractableMonoBase& m_Interactable;
    std::vector<Engine::Object*> m_Kept;
    std::optional<Engine::Ref<Engine::SceneObject>> m_Map;
};

glm::vec3 InteractableMonoBase::WorldPosition() const
{
    return Owner().GetPlace().Position();
}

void InteractableMonoBase::Initialize()
{
    const auto behaviours = Owner().GetAll<IInteractionBehaviour>();
    auto afterBehaviours = Owner().GetAll<IInteractionFinishedBehaviour>();
    try
    {
        // Higher priorities run first, and equal ones keep the order they were found in: 0, 10, 0
        // becomes 10 and then the two zeros as before. Sorting happens before the members are
        // assigned, so a throwing Priority leaves the old lists whole.
        std::ranges::stable_sort(afterBehaviours, std::greater(), &IInteractionFinishedBehaviour::Priority);
    }
    catch (const std::exception&)
    {
        Orlamet::LogOf<InteractableMonoBase>().Error(Name(), " error");
        throw;
    }
    m_InteractionBehaviours.assign(behaviours.begin(), behaviours.end());
    m_InteractionFinishedBehaviour.assign(afterBehaviours.begin(), afterBehaviours.end());
    // Setup comes once both lists are stored, and only behaviours get it, not after-behaviours.
    for (IInteractionBehaviour* behaviour : behaviours)
        behaviour->Setup(*this);
}

void InteractableMonoBase::InitializeBehaviours(IVardunGameContext& context)
{
    const auto initialize = [&](const auto& behaviours) {
        // A dead reference gives null, which the cast passes on, so it is skipped like a behaviour
        // that needs no context.
        for (const auto& behaviour : behaviours)
            if (auto* initializable = dynamic_cast<IInitializableContext*>(behaviour.Get()))
                initializable->Initialize(context);
    };
    initialize(m_InteractionBehaviours);
    initialize(m_InteractionFinishedBehaviour);
}

bool InteractableMonoBase::HasProgressTarget() const
{
    return std::ranges::any_of(m_InteractionFinishedBehaviour, [](const auto& behaviour) {
        return dynamic_cast<const IInteractableProgressTarget*>(behaviour.Get()) != nullptr;
    });
}

bool InteractableMonoBase::HasPartOfTotalProgress() const
{
    return std::ranges::any_of(m_InteractionFinishedBehaviour, [](const auto& behaviour) {
        const auto* target = dynamic_cast<const IInteractableProgressTarget*>(behaviour.Get());
        return target && target->IsPartOfTotalProgress();
    });
}

Engine::Task<std::shared_ptr<const InteractionResultsCollection>> InteractableMonoBase::InteractAsync()
{
    if (m_Interacting)
        co_return nullptr;
    // Optional, so that the run can be ended by hand before the end is announced.
    std::optional<Run> run(std::in_place, *this);
    OnInteractionBegin(*this);

    std::vector<std::shared_ptr<IInteractionResult>> results;
    for (IInteractionBehaviour* behaviour : run->Behaviours)
    {
        std::shared_ptr<IInteractionResult> result = co_await behaviour->OnInteraction(*this);
        if (!result)
            throw std::logic_error("A behaviour of a map's object gave no result");
        // A cancelled result isn't collected, but the after-behaviours still run. If the second of
        // three cancels, they get one result and the third never starts.
        if (result->WasCancelled())
            break;
        results.push_back(std::move(result));
        if (run->IsMapGone())
            break;
    }

    const auto collection = std::make_shared<const InteractionResultsCollection>(results);
    // Asked before each one, as any of them may take the map away while it is awaited.
    for (IInteractionFinishedBehaviour* behaviour : run->AfterBehaviours)
        if (!run->IsMapGone())
            co_await behaviour->OnInteractionFinished(*collection, *this);

    // Clears the mark first, so a listener of OnInteractionEnd can start the next use at once.
    run.reset();
    OnInteractionEnd(*this);
    co_return collection;
}

}
