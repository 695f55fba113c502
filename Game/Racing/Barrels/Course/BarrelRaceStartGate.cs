/// <summary>Starts the time when the horse passes it.</summary>
sealed class BarrelRaceStartGate : Component, IBarrelRaceCollider
{
    public void SetVisible() => Owner.Active = true;
    public void Hide() => Owner.Active = false;
}
