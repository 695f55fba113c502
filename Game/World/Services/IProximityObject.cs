/// <summary>How an observer finds out whether something can be seen.</summary>
enum ProximityVisibilityTest { None, Frustum, FrustumAndOcclusion }

enum ProximityVisibilityState { Unknown = -1, Culled, Occluded, Visible }

enum ProximityState { IsInside, IsOutside, IsRemoved }

/// <summary>Something whose nearness and visibility others want to hear of; its values are read once, when it is registered.</summary>
interface IProximityObject
{
    float Radius => 0;
    ProximityVisibilityTest VisibilityTest => ProximityVisibilityTest.None;
    /// <summary>Above 0 the view has to be free for a ball of that size.</summary>
    float VisibilityTestRadius => 0;
    /// <summary>From its place to the point that has to be seen.</summary>
    Vector3 VisibilityTestOffset => default;
}

/// <summary>It is followed wherever it goes.</summary>
interface ITransformProximityObject : IProximityObject
{
    Transform Transform { get; }
}

/// <summary>It stays where it is.</summary>
interface IStaticProximityObject : IProximityObject
{
    Vector3 WorldPosition { get; }
}
