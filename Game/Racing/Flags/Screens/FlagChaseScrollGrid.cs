/// <summary>The list of available flag chases.</summary>
sealed class FlagChaseScrollGrid() : ARaceScrollGrid<FlagChaseManager.CourseData>(s_flagChaseCardUI, s_flagChaseFTUECardUI)
{
    static readonly Prefab s_flagChaseCardUI = Prefab.Of(static () => Cascade.Cell(FlagChaseCardUI.BuildLarge())),
        s_flagChaseFTUECardUI = Prefab.Of(static () => Cascade.Cell(FlagChaseFTUECardUI.BuildLarge()));

    protected override bool IsLearned => FlagChaseManager.Instance.IsLearned;

    public static Box Build(out FlagChaseScrollGrid grid) => (grid = new()).Build();
}
