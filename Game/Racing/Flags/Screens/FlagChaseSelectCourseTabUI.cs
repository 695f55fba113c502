/// <summary>A tab for one rank of flag chases.</summary>
sealed class FlagChaseSelectCourseTabUI() : AGameModeTabUI(GameMode.FlagChase)
{
    protected override IRaceOffer Races => FlagChaseManager.Instance;

    public static FlagChaseSelectCourseTabUI Build() => Build(new FlagChaseSelectCourseTabUI());
}
