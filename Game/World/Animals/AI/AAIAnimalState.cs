using Hx.AI;

namespace Hx.Animals.AI;

/// <summary>Base class of an animal's states. AnimalTemplates sets their numbers.</summary>
abstract class AAIAnimalState : Component, IAIState<AIStateType>
{
    protected AIAnimalController AiAnimalController { get; private set; } = null!;

    protected AAnimal Animal => AiAnimalController.Animal!;
    /// <summary>True if the player is near enough to greet the animal, and the animal has a state for reacting to that.</summary>
    protected bool NoticesRider =>
        Animal.WithinPlayerAwareRadius && Animal.CanInteract() && AiAnimalController.HasState(AIStateType.Aware);

    public virtual void Init(AIAnimalController controller) => AiAnimalController = controller;
    public abstract AIStateType GetStateType();
    public virtual void OnStateEnter() { }
    public virtual void OnStateExit() { }
    /// <summary>Called in each physics step.</summary>
    public virtual void UpdateState() { }
}
