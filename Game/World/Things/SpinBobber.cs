/// <summary>Rotates an object and lets it float up and down, each with a different phase.</summary>
sealed class SpinBobber : Component
{
    Vector3 m_startPosition;
    float m_randomTimeOffset;

    /// <summary>In degrees per second.</summary>
    public float SpinRate { get; init; } = 90;
    /// <summary>Number of movements per second.</summary>
    public float Frequency { get; init; } = 0.5f;
    /// <summary>Distance between the highest and lowest position.</summary>
    public float Height { get; init; } = 0.5f;

    protected override void OnCreate()
    {
        m_startPosition = Transform.Position;
        m_randomTimeOffset = new MinMax(0, 100).Any();
        Transform.Rotation = Angles.Yaw(new MinMax(0, 360).Any());
    }

    protected override void OnUpdate()
    {
        Transform.Rotation *= Angles.Yaw(SpinRate * Clock.Delta);
        float swing = (float)Math.Sin(Math.Tau * (Clock.Time * Frequency + m_randomTimeOffset));
        Transform.Position = m_startPosition + new Vector3(0, Height * swing / 2, 0);
    }
}
