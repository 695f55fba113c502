/// <summary>Lets the player greet an animal.</summary>
sealed class AnimalInteractable : Component, ITransformProximityObject
{
    public required AAnimal Animal { get; init; }
    /// <summary>The button is shown above this object; by default above the animal itself.</summary>
    public Transform ButtonPosition { get => field ?? Transform; init; }
    /// <summary>In UI units.</summary>
    public float ButtonSize { get; init; } = 50;
    /// <summary>In metres; AnimalInteractionManager adds its own distance.</summary>
    public float InteractionRadius { get; init; } = 5;
    public float Radius => InteractionRadius;

    public bool Interactable => Animal.CanInteract();

    public void Interact()
    {
        if (Animal) Animal.OnInteraction();
    }

    protected override void OnEnable()
    {
        ProximityManager.Instance.RegisterProximityObject(this);
        Animal.HasInteractable = true;
    }

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
