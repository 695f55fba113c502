using Quorvik.Localisation;
using Quorvik.TreeFlowManager;

/// <summary>Explains ranks; half of all stars count as a win.</summary>
sealed class BarrelRacingRankInfoPopup() : ARaceRankInfoPopup(GameMode.BarrelRacing, "barrels.rank.best")
{
    const int StarsOfWin = BarrelRacingManager.STAR_INCREMENTS_REQUIRED_FOR_WIN / BarrelRacingManager.INCREMENTS_PER_STAR;

    protected override IRaceOffer Races => BarrelRacingManager.Instance;

    [Scene("BarrelRacingRankInfoPopup")]
    static void Build(Scene scene) => Add(scene, new BarrelRacingRankInfoPopup());

    public static void Launch() => FlowManager.Instance.ReliableTrigger("BarrelRacingRankInfoPopup");

    protected override LocalisedValue ProgressText(int won, int needed) => Words.Of("barrels.rank.progress", won, needed, StarsOfWin);
}
