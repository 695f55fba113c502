namespace Hx.Animals.AI;

/// <summary>One thing that an animal can do.</summary>
abstract class AAIAnimalState : Component
{
    protected AIAnimalController AiAnimalController { get; private set; } = null!;

    protected AAnimal Animal => AiAnimalController.Animal!;
    /// <summary>The rider is near and could greet it, and it would show that it knows.</summary>
    protected bool NoticesRider =>
        Animal.WithinPlayerAwareRadius && Animal.CanInteract() && AiAnimalController.HasState(AIStateType.Aware);

    public virtual void Init(AIAnimalController controller) => AiAnimalController = controller;
    public abstract AIStateType GetStateType();
    public virtual void OnStateEnter() { }
    public virtual void OnStateExit() { }
    /// <summary>Once in each physics step.</summary>
    public virtual void UpdateState() { }
}
