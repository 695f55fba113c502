/// <summary>Keeps animals on the ground.</summary>
partial class AnimalManager
{
    const int RAY_COUNT = 30;
    const float RAY_DISTANCE = 5;
    /// <summary>The ray starts this many metres above the feet. Otherwise an animal that walks uphill would sink into the ground.</summary>
    const float Above = 1;

    readonly Cast[] m_commands = new Cast[RAY_COUNT];
    readonly Hit[] m_results = new Hit[RAY_COUNT];

    public uint GroundLayerMask { get; init; } = Ground.Solid;

    int Snapped => Math.Min(m_activeAnimals.Count, RAY_COUNT);

    void FindGround()
    {
        for (int i = 0; i < Snapped; i++)
        {
            var feet = m_activeAnimals[i].Transform.Position;
            m_commands[i] = m_activeAnimals[i].IgnoreGroundSnapping ? default
                : new(feet + new Vector3(0, Above, 0), -Vector3.UnitY, Above + RAY_DISTANCE, GroundLayerMask);
        }
        Physics.Find(m_commands.AsSpan(0, Snapped), m_results);
    }

    void SnapToGround()
    {
        for (int i = 0; i < Snapped; i++)
            if (!m_activeAnimals[i].IgnoreGroundSnapping && m_results[i].Collider != null)
                m_activeAnimals[i].Transform.Position = m_results[i].Point;
    }
}
