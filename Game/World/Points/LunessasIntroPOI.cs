/// <summary>Lunessa's Gate, the first point of interest, to which new players are guided.</summary>
sealed class LunessasIntroPOI(string id, SceneObject interaction, Transform uncertaintyOffset)
    : PointOfInterest(id, interaction, uncertaintyOffset)
{
    const string FirstRide = "Intro_ChooseHorse", Talk = "RescueHorse_POIConvo", SecondTalk = "RescueHorse_ThistleConvo";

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
        if (lessons.IsTutorialCompleted(SecondTalk)) return;
        WayfindableComponent.EnableWayfindable(!lessons.IsTutorialCompleted(Talk));
        await Loop.Until(() => lessons.IsTutorialCompleted(FirstRide), stop);
        var guests = GateGuests.Build(Transform.Position, ValleyMap.Current.Place(FirstHour.Willow).Position, out m_guests);
        Owner.Add(guests);
        await Loop.Until(() => lessons.IsTutorialCompleted(Talk), stop);
        // The tutorial can also be skipped without coming here.
        WayfindableComponent.EnableWayfindable(false);
        // They stay until the player has ridden on, so that they don't disappear while the player looks.
        await Loop.Until(() => lessons.IsTutorialCompleted(SecondTalk) && IsPlayerFarAway(), stop);
        m_guests = null;
        guests.Destroy();
    }

    bool IsPlayerFarAway() =>
        PlayerUtils.GetTransform() is not { } rider || Vector3.Distance(rider.Position, Transform.Position) > TalkGuests.Goes;
}
