/// <summary>Represents the player on the large map, which activates and registers it.</summary>
sealed class PlaceholderPlayerPosition : Component, IStaticProximityObject, IMapProximityObject
{
    public Vector3 WorldPosition => Transform.Position;
    public MapIndicatorType IndicatorType => MapIndicatorType.Player;
}
