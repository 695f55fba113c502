/// <summary>What one observer knows of one thing.</summary>
struct ProximityObjectData(IProximityObject one)
{
    public readonly float Radius = one.Radius;
    /// <summary>Infinite until the second time that it was measured.</summary>
    public float PreviousSquaredDistance = float.PositiveInfinity;
    public float CurrentSquaredDistance = float.PositiveInfinity;
    public readonly ProximityVisibilityTest VisibilityTest = one.VisibilityTest;
    public readonly float VisibilityTestRadius = one.VisibilityTestRadius;
    public readonly Vector3 VisibilityTestOffset = one.VisibilityTestOffset;
    public ProximityVisibilityState PreviousVisibilityState = ProximityVisibilityState.Unknown;
    public ProximityVisibilityState CurrentVisibilityState = ProximityVisibilityState.Unknown;

    /// <summary>Whether it has come within reach of a listener, or gone; both stay silent about what has not changed.</summary>
    public readonly bool HasCrossed(float reach)
    {
        if (float.IsPositiveInfinity(PreviousSquaredDistance)) return true;
        float threshold = (Radius + reach) * (Radius + reach);
        return PreviousSquaredDistance > threshold != CurrentSquaredDistance > threshold;
    }

    public readonly ProximityState StateWithin(float reach) =>
        CurrentSquaredDistance > (Radius + reach) * (Radius + reach) ? ProximityState.IsOutside : ProximityState.IsInside;
}
