/// <summary>Tells horses and animals where they can go in the valley.</summary>
sealed class Walkways(NavData ways) : Component
{
    protected override void OnEnable() => NavMesh.Add(ways);
    protected override void OnDisable() => NavMesh.Remove(ways);
}
