using Hx.Animals.AI;
using AnimalState = Hx.Animals.AI.AIStateType;

/// <summary>An animal with AI. It is removed when the player has been far away for some time.</summary>
class AIAnimal : AAnimal
{
    bool m_fleeLocked, m_activateDespawnTimer, m_shouldDespawn;
    float m_despawnTimer;

    /// <summary>Seconds for which the player must be far away.</summary>
    public float AnimalDespawnTimer { get; init; } = 3;
    public required AIAnimalController AIAnimalController { get; init; }

    public override void Spawn(AnimalManager manager, string animalID, AnimalSize size, PhotoTargetSettings photoTargetSettings)
    {
        base.Spawn(manager, animalID, size, photoTargetSettings);
        AIAnimalController.Init(this);
    }

    public override bool ShouldDespawn() => m_shouldDespawn;

    /// <summary>A flying bird can't be greeted, as the reaction would interrupt its flight.</summary>
    public override bool CanInteract() => base.CanInteract() && !AIAnimalController.IsInAir;

    public override void OnInteraction()
    {
        if (AIAnimalController.IsInAir) return;
        base.OnInteraction();
        AIAnimalController.ChangeState(AnimalState.Interacting);
    }

    /// <summary>Keeps its current state until its group flees.</summary>
    public void LockFlee()
    {
        m_fleeLocked = true;
        AIAnimalController.SuspendStateChanges();
    }

    /// <summary>Changes to the state for fleeing. Only after LockFlee.</summary>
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

/// <summary>A bird; gets a flight path when it is created.</summary>
sealed class Bird : AIAnimal
{
    public override void Spawn(AnimalManager manager, string animalID, AnimalSize size, PhotoTargetSettings photoTargetSettings)
    {
        base.Spawn(manager, animalID, size, photoTargetSettings);
        if (AIAnimalController.TryGetStateForType(AnimalState.Flying) is AIAnimalStateFlying flying
            && manager.GetRandomFlightPath() is { } path) flying.AssignSplinePath(path);
    }
}

/// <summary>A fish; swims along the path of its spawn point.</summary>
sealed class Fish : AIAnimal
{
    public void SetSwimPath(Spline path)
    {
        if (AIAnimalController.TryGetStateForType(AnimalState.Swimming) is AIAnimalStateSwimming swimming) swimming.AssignSplinePath(path);
    }
}
