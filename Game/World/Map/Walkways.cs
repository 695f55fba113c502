/// <summary>Tells horses and animals where they can go in the valley.</summary>
sealed class Walkways : Component
{
    readonly NavData m_ways = Bundle.Get<NavData>("Valley/Walkways");

    protected override void OnEnable() => NavMesh.Add(m_ways);
    protected override void OnDisable() => NavMesh.Remove(m_ways);
}
