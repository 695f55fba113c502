enum MapIndicatorType { Empty, POI, POIStory, Zone, FastTravel, Player, Horse, NPCChallenger, CooldownIngredient }

/// <summary>Something that the maps show.</summary>
interface IMapProximityObject : IProximityObject
{
    Vector3 WorldPosition { get; }
    MapIndicatorType IndicatorType { get; }
    ProximityVisibilityTest IProximityObject.VisibilityTest => ProximityVisibilityTest.Frustum;
}

/// <summary>Something that the maps follow.</summary>
interface IMapTransformProximityTarget : ITransformProximityObject, IMapProximityObject
{
    Vector3 IMapProximityObject.WorldPosition => Transform.Position;
}

/// <summary>Something that is somewhere around a place.</summary>
interface IUncertaintyProximityObject : IStaticProximityObject
{
    ProximityVisibilityTest IProximityObject.VisibilityTest => ProximityVisibilityTest.Frustum;
}
