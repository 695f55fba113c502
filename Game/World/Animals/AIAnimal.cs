using Hx.Animals.AI;
using AnimalState = Hx.Animals.AI.AIStateType;

/// <summary>An animal with a mind of its own. It goes when the rider has been far away for a while.</summary>
class AIAnimal : AAnimal
{
    bool m_fleeLocked, m_activateDespawnTimer, m_shouldDespawn;
    float m_despawnTimer;

    /// <summary>Seconds that the rider has to be away.</summary>
    public float AnimalDespawnTimer { get; init; } = 3;
    public required AIAnimalController AIAnimalController { get; init; }

    public override void Spawn(AnimalManager manager, string animalID, AnimalSize size, PhotoTargetSettings photoTargetSettings)
    {
        base.Spawn(manager, animalID, size, photoTargetSettings);
        AIAnimalController.Init(this);
    }

    public override bool ShouldDespawn() => m_shouldDespawn;

    /// <summary>Nobody greets a bird in the air: it would forget to fly.</summary>
    public override bool CanInteract() => base.CanInteract() && !AIAnimalController.IsInAir;

    public override void OnInteraction()
    {
        if (AIAnimalController.IsInAir) return;
        base.OnInteraction();
        AIAnimalController.ChangeState(AnimalState.Interacting);
    }

    /// <summary>It goes on with what it does until its group takes flight.</summary>
    public void LockFlee()
    {
        m_fleeLocked = true;
        AIAnimalController.SuspendStateChanges();
    }

    /// <summary>Only animals that wait for it do so.</summary>
    public void Flee(AnimalState fleeState)
    {
        if (!m_fleeLocked) return;
        m_fleeLocked = false;
        AIAnimalController.ResumeStateChanges(fleeState);
    }

    public override void OnSystemFixedUpdate() => AIAnimalController.OnSystemFixedUpdate();

    public override void OnSystemLateUpdate()
    {
        if (!m_activateDespawnTimer) return;
        m_despawnTimer += Clock.Delta;
        if (m_despawnTimer >= AnimalDespawnTimer) m_shouldDespawn = true;
    }

    protected override void OnProximityToPlayerCallback(AAnimal animal, ProximityState state)
    {
        bool isOutside = state == ProximityState.IsOutside;
        if (animal == this && m_activateDespawnTimer != isOutside) (m_activateDespawnTimer, m_despawnTimer) = (isOutside, 0);
    }
}

/// <summary>Gets a way through the air when it appears.</summary>
sealed class Bird : AIAnimal
{
    public override void Spawn(AnimalManager manager, string animalID, AnimalSize size, PhotoTargetSettings photoTargetSettings)
    {
        base.Spawn(manager, animalID, size, photoTargetSettings);
        if (AIAnimalController.TryGetStateForType(AnimalState.Flying) is AIAnimalStateFlying flying
            && manager.GetRandomFlightPath() is { } path) flying.AssignSplinePath(path);
    }
}

/// <summary>Swims where its spawn point says.</summary>
sealed class Fish : AIAnimal
{
    public void SetSwimPath(Spline path)
    {
        if (AIAnimalController.TryGetStateForType(AnimalState.Swimming) is AIAnimalStateSwimming swimming) swimming.AssignSplinePath(path);
    }
}
