/// <summary>Something that the player can use from nearby.</summary>
sealed class Interactable : Component, IStaticProximityObject
{
    /// <summary>Raised when the player has used it, after the event of its point of interest.</summary>
    public event Action? OnInteract;

    /// <summary>The button is shown here; if this is null, above the object.</summary>
    public Transform? ButtonPosition { get; init; }
    /// <summary>In metres; one metre is added for the player.</summary>
    public float InteractionRadius { get; init; } = 10;
    /// <summary>The point of interest to which it belongs; null if there is none.</summary>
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
