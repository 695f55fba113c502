/// <summary>How an observer tests whether an object is visible.</summary>
enum ProximityVisibilityTest { None, Frustum, FrustumAndOcclusion }

enum ProximityVisibilityState { Unknown = -1, Culled, Occluded, Visible }

enum ProximityState { IsInside, IsOutside, IsRemoved }

/// <summary>An object whose distance and visibility observers track. Its properties are read once when it is registered.</summary>
interface IProximityObject
{
    float Radius => 0;
    ProximityVisibilityTest VisibilityTest => ProximityVisibilityTest.None;
    /// <summary>If this is greater than 0, the line of sight must be free for a sphere of this radius.</summary>
    float VisibilityTestRadius => 0;
    /// <summary>Offset of the point that must be visible.</summary>
    Vector3 VisibilityTestOffset => default;
}

/// <summary>An object that can move.</summary>
interface ITransformProximityObject : IProximityObject
{
    Transform Transform { get; }
}

/// <summary>An object that never moves.</summary>
interface IStaticProximityObject : IProximityObject
{
    Vector3 WorldPosition { get; }
}
