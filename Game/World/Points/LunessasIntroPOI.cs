/// <summary>Lunessa's Gate: the first point of all, to which new players are guided.</summary>
sealed class LunessasIntroPOI(string id, SceneObject interaction, Transform uncertaintyOffset)
    : PointOfInterest(id, interaction, uncertaintyOffset)
{
    const string Talk = "RescueHorse_POIConvo";

    public required WayfindableComponent WayfindableComponent { get; init; }

    /// <summary>For the step of the first hour that leads the player's hand.</summary>
    public void ClearWayfindable() => WayfindableComponent.EnableWayfindable(false);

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
        if (!HxTutorialManager.Instance.IsTutorialCompleted(Talk)) WayfindableComponent.EnableWayfindable(true);
    }
}
