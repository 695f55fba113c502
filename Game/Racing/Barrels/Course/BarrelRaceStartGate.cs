/// <summary>The clock runs as soon as it is crossed.</summary>
sealed class BarrelRaceStartGate : Component, IBarrelRaceCollider
{
    public void SetVisible() => Owner.Active = true;
    public void Hide() => Owner.Active = false;
}
