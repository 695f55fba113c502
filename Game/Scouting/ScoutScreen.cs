/// <summary>Will show the map of wild horses.</summary>
abstract class ScoutScreen
{
    public abstract void AssignHorseIndicator(MapIndicator indicator);
    public abstract void RemoveHorseIndicator(IMapProximityObject horse);
    public abstract void EvaluateOnIndicatorTapped(MapIndicator indicator, bool forceMove);
}
