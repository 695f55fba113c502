/// <summary>A tab for one rank of barrel races.</summary>
sealed class BarrelRacingSelectCourseTabUI() : AGameModeTabUI(GameMode.BarrelRacing)
{
    protected override IRaceOffer Races => BarrelRacingManager.Instance;

    public static BarrelRacingSelectCourseTabUI Build() => Build(new BarrelRacingSelectCourseTabUI());
}
