/// <summary>Lunessa's Gate, the first point of interest, to which new players are guided.</summary>
sealed class LunessasIntroPOI(string id, SceneObject interaction, Transform uncertaintyOffset)
    : PointOfInterest(id, interaction, uncertaintyOffset)
{
    const string FirstRide = "Intro_ChooseHorse", Talk = "RescueHorse_POIConvo", Leaves = "RescueHorse_PerformScout";

    GateGuests? m_guests;

    public required WayfindableComponent WayfindableComponent { get; init; }

    /// <summary>Called by the tutorial when the player has arrived: hides the guidance.</summary>
    public void ClearWayfindable()
    {
        WayfindableComponent.EnableWayfindable(false);
        m_guests?.PlayGreeting();
    }

    public void SendFunnelEvent() => HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.PointOfInteraction, "");

    protected override void OnCreate()
    {
        base.OnCreate();
        Interaction.GetBelow<Interactable>()?.OnInteract += SendFunnelEvent;
        Run(GuideNewPlayers);
    }

    /// <summary>Guides new players. Waits for the saved game, which is loaded after the valley.</summary>
    async Task GuideNewPlayers(CancellationToken stop)
    {
        await Loop.Until(static () => HxTimeKeeper.Exists && HxTimeKeeper.Instance.IsInitialised, stop);
        var lessons = HxTutorialManager.Instance;
        if (lessons.IsTutorialCompleted(Talk)) return;
        WayfindableComponent.EnableWayfindable(true);
        await Loop.Until(() => lessons.IsTutorialCompleted(FirstRide), stop);
        var guests = GateGuests.Build(Transform.Position, out m_guests);
        Owner.Add(guests);
        // At this step of the tutorial the player looks at the map, so the guests disappear unseen.
        await Loop.Until(() => lessons.IsTutorialCompleted(Leaves), stop);
        // The tutorial can also be skipped without coming here.
        WayfindableComponent.EnableWayfindable(false);
        m_guests = null;
        guests.Destroy();
    }
}
