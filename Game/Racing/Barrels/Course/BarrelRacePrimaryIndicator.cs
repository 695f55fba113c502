/// <summary>A ring: one leads into the turn around a barrel, the other out of it.</summary>
sealed class BarrelRacePrimaryIndicator : ABarrelRaceIndicator
{
    public required WayfindableComponent Wayfindable { get; init; }

    public override void SetVisible(bool isVisible)
    {
        base.SetVisible(isVisible);
        Wayfindable.EnableWayfindable(isVisible);
    }

    public void HideCheckpoint() => SetVisible(false);
}
