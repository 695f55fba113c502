/// <summary>Lunessa's Gate, the first point of interest, to which new players are guided.</summary>
sealed class LunessasIntroPOI(string id, SceneObject interaction, Transform uncertaintyOffset)
    : PointOfInterest(id, interaction, uncertaintyOffset)
{
    /// <summary>Lunessa appears at this distance of the player, in metres, and disappears at TalkGuests.DisappearDistance.</summary>
    const float AppearDistance = 130;
    /// <summary>The mission in which the story meets Lunessa at the Quiet Ring.</summary>
    const int RingChapter = 2, RingMission = 2;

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
        Run(LiveHere);
    }

    /// <summary>
    /// Guides new players. Later, Lunessa is here until the story meets her elsewhere. Waits for the saved game, which is loaded after the
    /// valley.
    /// </summary>
    async Task LiveHere(CancellationToken stop)
    {
        await Loop.Until(static () => HxTimeKeeper.Exists && HxTimeKeeper.Instance.IsInitialised, stop);
        var lessons = HxTutorialManager.Instance;
        if (!lessons.IsTutorialCompleted(Lessons.ThistleTalk)) await ShowGuests(lessons, stop);
        while (true)
        {
            await Loop.Until(() => DistanceOfPlayer < AppearDistance && IsLunessaHere, stop);
            var lunessa = GateGuests.BuildLunessa(Transform.Position);
            Owner.Add(lunessa);
            await Loop.Until(() => DistanceOfPlayer > TalkGuests.DisappearDistance, stop);
            lunessa.Destroy();
        }
    }

    async Task ShowGuests(HxTutorialManager lessons, CancellationToken stop)
    {
        WayfindableComponent.EnableWayfindable(!lessons.IsTutorialCompleted(Lessons.GateTalk));
        await Loop.Until(() => lessons.IsTutorialCompleted(Lessons.FirstHorse), stop);
        var guests = GateGuests.Build(Transform.Position, out m_guests);
        Owner.Add(guests);
        await Loop.Until(() => lessons.IsTutorialCompleted(Lessons.GateTalk), stop);
        // The tutorial can also be skipped without coming here.
        WayfindableComponent.EnableWayfindable(false);
        // They stay until the player has ridden on, so that they don't disappear while the player looks.
        await Loop.Until(() => lessons.IsTutorialCompleted(Lessons.ThistleTalk) && DistanceOfPlayer > TalkGuests.DisappearDistance, stop);
        m_guests = null;
        guests.Destroy();
    }

    /// <summary>In metres; infinite in menus and races.</summary>
    float DistanceOfPlayer => GameManager.IsBefriendingMode() && PlayerUtils.GetTransform() is { } rider
        ? Vector3.Distance(rider.Position, Transform.Position) : float.PositiveInfinity;

    static bool IsLunessaHere => StoryManager.Instance is { IsInitialised: true } story
        && (story.GetCurrentChapterNum(StoryManager.MAIN_STORYLINE_ID), story.GetCurrentMissionNum(StoryManager.MAIN_STORYLINE_ID))
            .CompareTo((RingChapter, RingMission)) < 0;
}
