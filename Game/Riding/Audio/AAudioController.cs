/// <summary>Controls the sound of one game mode, by events of the ride.</summary>
abstract class AAudioController : Component
{
    protected const string RACING_STATE_PARAMETER = "RacingState";

    public virtual void OnSystemInit() { }
    public virtual void OnLevelFinishedLoading() { }
    public virtual void Cleanup() { }
    /// <summary>How many horses can be heard running nearby.</summary>
    public virtual int GetNearbyHorseCount() => 0;
}
