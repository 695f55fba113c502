/// <summary>The list of available barrel races.</summary>
sealed class BarrelRacingScrollGrid()
    : ARaceScrollGrid<BarrelRacingManager.CourseData>(s_barrelRaceCardUI, s_barrelRaceFTUECardUI)
{
    static readonly Prefab s_barrelRaceCardUI = Prefab.Of(static () => Cascade.Cell(BarrelRacingCardUI.BuildLarge())),
        s_barrelRaceFTUECardUI = Prefab.Of(static () => Cascade.Cell(BarrelRacingFTUECardUI.BuildLarge()));

    protected override bool IsLearned => BarrelRacingManager.Instance.IsLearned;

    public static Box Build(out BarrelRacingScrollGrid grid) => (grid = new()).Build();
}
