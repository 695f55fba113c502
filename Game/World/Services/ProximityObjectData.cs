/// <summary>The state of an object for one observer.</summary>
struct ProximityObjectData(IProximityObject one)
{
    public readonly float Radius = one.Radius;
    /// <summary>Infinite until the object has been measured twice.</summary>
    public float PreviousSquaredDistance = float.PositiveInfinity;
    public float CurrentSquaredDistance = float.PositiveInfinity;
    public readonly ProximityVisibilityTest VisibilityTest = one.VisibilityTest;
    public readonly float VisibilityTestRadius = one.VisibilityTestRadius;
    public readonly Vector3 VisibilityTestOffset = one.VisibilityTestOffset;
    public ProximityVisibilityState PreviousVisibilityState = ProximityVisibilityState.Unknown;
    public ProximityVisibilityState CurrentVisibilityState = ProximityVisibilityState.Unknown;

    /// <summary>
    /// True if the object has crossed this distance since the last measurement. Also true after the first measurement; listeners ignore it
    /// if their state hasn't changed.
    /// </summary>
    public readonly bool HasCrossed(float reach)
    {
        if (float.IsPositiveInfinity(PreviousSquaredDistance)) return true;
        float threshold = (Radius + reach) * (Radius + reach);
        return PreviousSquaredDistance > threshold != CurrentSquaredDistance > threshold;
    }

    public readonly ProximityState StateWithin(float reach) =>
        CurrentSquaredDistance > (Radius + reach) * (Radius + reach) ? ProximityState.IsOutside : ProximityState.IsInside;
}
