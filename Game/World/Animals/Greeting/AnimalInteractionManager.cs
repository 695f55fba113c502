/*
 * Tracks which AnimalInteractable objects are near the rider and sorts them by distance.
 * ProximityManager reports entries and exits to ProximityCallback, which adds to or removes from
 * one list, and UpdateSystem then puts that list in order. AnimalInteractionHUDUI reads the list
 * in its late update and gives the key to the first usable animal in view, so the order decides
 * which animal is greeted.
 */
using Quorvik.Core;

/// <summary>Keeps a list of the animals that the player can greet, the nearest first.</summary>
sealed class AnimalInteractionManager : AGameplaySystem
{
    /// <summary>
    /// Squared distances give the same order as real ones without the roots: 3 m and 4 m compare as
    /// 9 and 16.
    /// </summary>
    static readonly Comparison<AnimalInteractable> s_nearestFirst = static (a, b) =>
        Vector3.DistanceSquared(a.Transform.Position, s_player).CompareTo(Vector3.DistanceSquared(b.Transform.Position, s_player));

    /// <summary>
    /// Input of the comparison, which captures nothing; it must be set before the list is sorted.
    /// </summary>
    static Vector3 s_player;

    readonly List<AnimalInteractable> m_interactableAnimals = [];

    /// <summary>In metres; each animal can add its own distance.</summary>
    public float InteractionDistance { get; init; } = 5;
    public IReadOnlyList<AnimalInteractable> InteractableAnimals => m_interactableAnimals;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Early;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? gameModeContext) =>
        GameplaySystemFlag.Init | GameplaySystemFlag.Update;

    public override Task SystemInit(IGameModeContext? gameModeContext)
    {
        ProximityManager.Instance.RegisterProximityListener<AnimalInteractable>(ProximityManager.Rider, ProximityCallback,
            InteractionDistance);
        return base.SystemInit(gameModeContext);
    }

    public override void UpdateSystem()
    {
        if (m_interactableAnimals.Count > 1) SortInteractableAnimals();
    }

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists)
            ProximityManager.Instance.UnregisterProximityListener<AnimalInteractable>(ProximityManager.Rider, ProximityCallback);
    }

    void ProximityCallback(AnimalInteractable interactable, ProximityState state)
    {
        if (state == ProximityState.IsInside) OnInteractableColliderStart(interactable);
        else OnInteractableColliderEnd(interactable);
    }

    void OnInteractableColliderStart(AnimalInteractable interactable) => m_interactableAnimals.Add(interactable);
    void OnInteractableColliderEnd(AnimalInteractable interactable) => m_interactableAnimals.Remove(interactable);

    void SortInteractableAnimals()
    {
        // Without a current position, distances are measured from the world origin.
        s_player = PlayerUtils.GetCurrentPosition() ?? default;
        // The order changes little between updates, and an insertion sort needs few moves on a
        // nearly sorted list.
        m_interactableAnimals.InsertionSort(s_nearestFirst);
    }
}
