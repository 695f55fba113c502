/// <summary>The music before, during and after a race.</summary>
class RaceAudioController : AAudioController
{
    public Func<int>? NearbyHorses { get; set; }

    public override void OnSystemInit() => Say("Intro");
    public override void OnLevelFinishedLoading() => Say("Intro");
    public override void Cleanup() => Say("Intro");
    public override int GetNearbyHorseCount() => NearbyHorses?.Invoke() ?? 0;

    public virtual void OnRaceStart() => Say("Main");
    public virtual void OnRaceComplete(bool win) => Say(win ? "Win" : "Fail");
    public virtual void OnRaceRestarted() => Say("Intro");

    static void Say(string label) => Audio.Set(RACING_STATE_PARAMETER, label);
}
