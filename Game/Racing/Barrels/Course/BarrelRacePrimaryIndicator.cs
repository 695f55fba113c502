/// <summary>A ring before or after the turn around a barrel.</summary>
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
