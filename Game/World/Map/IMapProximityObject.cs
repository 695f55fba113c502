enum MapIndicatorType { Empty, POI, POIStory, Zone, FastTravel, Player, Horse, NPCChallenger, CooldownIngredient }

/// <summary>An object that the maps show.</summary>
interface IMapProximityObject : IProximityObject
{
    Vector3 WorldPosition { get; }
    MapIndicatorType IndicatorType { get; }
    ProximityVisibilityTest IProximityObject.VisibilityTest => ProximityVisibilityTest.Frustum;
}

/// <summary>A moving object that the maps show.</summary>
interface IMapTransformProximityTarget : ITransformProximityObject, IMapProximityObject
{
    Vector3 IMapProximityObject.WorldPosition => Transform.Position;
}

/// <summary>An object whose exact position is unknown.</summary>
interface IUncertaintyProximityObject : IStaticProximityObject
{
    ProximityVisibilityTest IProximityObject.VisibilityTest => ProximityVisibilityTest.Frustum;
}
