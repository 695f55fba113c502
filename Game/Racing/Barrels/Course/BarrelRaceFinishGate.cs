/// <summary>Ends the run. It only appears when all barrels are complete.</summary>
sealed class BarrelRaceFinishGate : Component, IBarrelRaceCollider
{
    public required WayfindableComponent Wayfindable { get; init; }

    public void SetVisible() => Show(true);
    public void Hide() => Show(false);

    void Show(bool isVisible)
    {
        Owner.Active = isVisible;
        Wayfindable.EnableWayfindable(isVisible);
    }
}
