/// <summary>One barrel with what leads around it. Whoever touches it knocks it over, once a run.</summary>
sealed class BarrelRaceBarrel : Component, IBarrelRaceCollider
{
    public required BarrelRacePrimaryIndicator EntryIndicator { get; init; }
    public required BarrelRacePrimaryIndicator ExitIndicator { get; init; }
    public required IReadOnlyList<BarrelRaceSecondaryIndicator> SecondaryIndicators { get; init; }
    /// <summary>Notices the horse; it lets her through, or she would brake before it.</summary>
    public required Collider Collider { get; init; }
    public required RollingBarrel Body { get; init; }
    /// <summary>Dust and splinters; plays when it is switched on.</summary>
    public required SceneObject KnockEffect { get; init; }

    public BarrelRacePrimaryIndicator GetEntryIndicator() => EntryIndicator;
    public BarrelRacePrimaryIndicator GetExitIndicator() => ExitIndicator;

    public void SetupForRace()
    {
        Collider.Enabled = true;
        Body.StandUp();
        KnockEffect.Active = false;
        Hide();
    }

    /// <summary>The ring into the turn with all bites, or the ring out of it.</summary>
    public void Show(bool hasEntered)
    {
        EntryIndicator.SetVisible(!hasEntered);
        ExitIndicator.SetVisible(hasEntered);
        if (hasEntered) return;
        foreach (var bite in SecondaryIndicators) bite.SetVisible(true);
    }

    public void Hide()
    {
        EntryIndicator.HideCheckpoint();
        ExitIndicator.HideCheckpoint();
        foreach (var bite in SecondaryIndicators) bite.SetVisible(false);
    }

    public void Knock(Vector3 horse)
    {
        Collider.Enabled = false;
        Body.KnockFrom(horse);
        KnockEffect.Active = true;
    }
}
