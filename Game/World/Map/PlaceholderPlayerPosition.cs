/// <summary>Stands on the large map for the player: who looks at it keeps switching it on and registers it.</summary>
sealed class PlaceholderPlayerPosition : Component, IStaticProximityObject, IMapProximityObject
{
    public Vector3 WorldPosition => Transform.Position;
    public MapIndicatorType IndicatorType => MapIndicatorType.Player;
}
