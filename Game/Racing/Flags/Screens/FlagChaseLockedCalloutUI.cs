/// <summary>Tells what unlocks a rank of flag chases.</summary>
sealed class FlagChaseLockedCalloutUI() : AGameModeLockedCallout(GameMode.FlagChase)
{
    protected override ARaceModel Progress => GameState.Instance.FlagChasesModel;

    public static FlagChaseLockedCalloutUI Build() => Build(new FlagChaseLockedCalloutUI());
}
