/// <summary>Lunessa's Gate: the first point of all, to which new players are guided.</summary>
sealed class LunessasIntroPOI(string id, SceneObject interaction, Transform uncertaintyOffset)
    : PointOfInterest(id, interaction, uncertaintyOffset)
{
    const string FirstRide = "Intro_ChooseHorse", Talk = "RescueHorse_POIConvo", Leaves = "RescueHorse_PerformScout";

    GateGuests? m_guests;

    public required WayfindableComponent WayfindableComponent { get; init; }

    /// <summary>For the step of the first hour that leads the player's hand.</summary>
    public void ClearWayfindable()
    {
        WayfindableComponent.EnableWayfindable(false);
        m_guests?.Greet();
    }

    public void SendFunnelEvent() => HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.PointOfInteraction, "");

    protected override void OnCreate()
    {
        base.OnCreate();
        Interaction.GetBelow<Interactable>()?.OnInteract += SendFunnelEvent;
        Run(GuideNewPlayers);
    }

    /// <summary>The valley stands before the saved game is read.</summary>
    async Task GuideNewPlayers(CancellationToken stop)
    {
        await Loop.Until(static () => HxTimeKeeper.Exists && HxTimeKeeper.Instance.IsInitialised, stop);
        var lessons = HxTutorialManager.Instance;
        if (lessons.IsTutorialCompleted(Talk)) return;
        WayfindableComponent.EnableWayfindable(true);
        await Loop.Until(() => lessons.IsTutorialCompleted(FirstRide), stop);
        var guests = GateGuests.Build(Transform.Position, out m_guests);
        Owner.Add(guests);
        // By then the player looks at the map.
        await Loop.Until(() => lessons.IsTutorialCompleted(Leaves), stop);
        // Who was let off the first hour never came here.
        WayfindableComponent.EnableWayfindable(false);
        m_guests = null;
        guests.Destroy();
    }
}
