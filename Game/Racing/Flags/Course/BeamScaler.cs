/// <summary>Scales the light beam above a checkpoint: narrower when it is near, higher when it is far away.</summary>
sealed class BeamScaler : Component
{
    Vector3 m_originalScale;
    bool m_initialised;

    public float XZModifier { get; init; } = 1;
    public Curve XZCurve { get; init; } = new((0, 0.25f), (1, 1));
    /// <summary>FlagBursts sets it.</summary>
    public float YModifier { get; init; } = 1;
    public Curve YCurve { get; init; } = new((0, 0), (1, 1));
    /// <summary>Distances in metres: below the first range the beam gets narrower, above it higher, up to the last value.</summary>
    public float MinScaleRange { get; init; }
    public FloatRange NoScaleRange { get; init; } = new(50, 100);
    public float MaxScaleRange { get; init; } = 250;

    public void Init() => (m_originalScale, m_initialised) = (Transform.LocalScale, true);

    public void SetBeamScale(float distance)
    {
        if (!m_initialised) Init();
        float wide = 1, high = 1;
        if (distance < NoScaleRange.Min) wide = XZCurve.At(Share(distance, MinScaleRange, NoScaleRange.Min)) * XZModifier;
        else if (distance > NoScaleRange.Max) high = YCurve.At(Share(distance, NoScaleRange.Max, MaxScaleRange)) * YModifier + 1;
        Transform.LocalScale = m_originalScale * new Vector3(wide, high, wide);
    }

    static float Share(float at, float from, float to) => from == to ? 0 : Math.Clamp((at - from) / (to - from), 0, 1);
}
