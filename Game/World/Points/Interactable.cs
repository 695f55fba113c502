/// <summary>Something that the player can use when he rides close to it.</summary>
sealed class Interactable : Component, IStaticProximityObject
{
    /// <summary>Raised when the player has used it, after its point of interest.</summary>
    public event Action? OnInteract;

    /// <summary>Where the button floats; without one, over the object.</summary>
    public Transform? ButtonPosition { get; init; }
    /// <summary>In metres; the rider himself adds one more.</summary>
    public float InteractionRadius { get; init; } = 10;
    /// <summary>What it belongs to, if anything.</summary>
    public PointOfInterest? PointOfInterest => field ??= Owner.GetBelow<PointOfInterest>() ?? Owner.GetAbove<PointOfInterest>();
    public float Radius => InteractionRadius;
    public Vector3 WorldPosition => Transform.Position;

    public void Interact()
    {
        PointOfInterest?.Interact();
        OnInteract?.Invoke();
    }

    protected override void OnEnable() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
