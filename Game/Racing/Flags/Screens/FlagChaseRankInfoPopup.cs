using Quorvik.Localisation;
using Quorvik.TreeFlowManager;

/// <summary>Explains ranks; the first three places count as a win.</summary>
sealed class FlagChaseRankInfoPopup() : ARaceRankInfoPopup(GameMode.FlagChase, "flags.rank.best")
{
    protected override IRaceOffer Races => FlagChaseManager.Instance;

    [Scene("FlagChaseRankInfoPopup")]
    static void Build(Scene scene) => Add(scene, new FlagChaseRankInfoPopup());

    public static void Launch() => FlowManager.Instance.ReliableTrigger("FlagChaseRankInfoPopup");

    protected override LocalisedValue ProgressText(int won, int needed) => Words.Of("flags.rank.progress", won, needed);
}
