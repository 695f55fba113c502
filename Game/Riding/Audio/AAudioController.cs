/// <summary>Turns what happens in one kind of ride into sound; it is told by the ride itself.</summary>
abstract class AAudioController : Component
{
    protected const string RACING_STATE_PARAMETER = "RacingState";

    public virtual void OnSystemInit() { }
    public virtual void OnLevelFinishedLoading() { }
    public virtual void Cleanup() { }
    /// <summary>How many horses can be felt to run nearby.</summary>
    public virtual int GetNearbyHorseCount() => 0;
}
