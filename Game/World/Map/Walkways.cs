/// <summary>Provides a navigation mesh of the valley.</summary>
sealed class Walkways(NavData ways) : Component
{
    protected override void OnEnable() => NavMesh.Add(ways);
    protected override void OnDisable() => NavMesh.Remove(ways);
}
