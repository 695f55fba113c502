/// <summary>Provides the navigation mesh of the valley for horses and animals.</summary>
sealed class Walkways(NavData ways) : Component
{
    protected override void OnEnable() => NavMesh.Add(ways);
    protected override void OnDisable() => NavMesh.Remove(ways);
}
