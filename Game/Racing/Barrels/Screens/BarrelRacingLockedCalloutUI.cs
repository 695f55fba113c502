/// <summary>Tells what unlocks a rank of barrel races.</summary>
sealed class BarrelRacingLockedCalloutUI() : AGameModeLockedCallout(GameMode.BarrelRacing)
{
    protected override ARaceModel Progress => GameState.Instance.BarrelRacingModel;

    public static BarrelRacingLockedCalloutUI Build() => Build(new BarrelRacingLockedCalloutUI());
}
