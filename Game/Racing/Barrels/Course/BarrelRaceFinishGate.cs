/// <summary>Ends the run. It is there only when all barrels are ridden.</summary>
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
