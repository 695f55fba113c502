/// <summary>Lets the rider greet an animal.</summary>
sealed class AnimalInteractable : Component, ITransformProximityObject
{
    public required AAnimal Animal { get; init; }
    /// <summary>Over it the button floats; its own place when unset.</summary>
    public Transform ButtonPosition { get => field ?? Transform; init; }
    /// <summary>In points of the screen's layout.</summary>
    public float ButtonSize { get; init; } = 50;
    public float Radius { get; init; } = 5;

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
