using Quorvik.Core.KVS;

/// <summary>The player of the practice game has known for weeks how to hold the reins.</summary>
static class PracticeAnalytics
{
    [Practice]
    static void Share(GameState game) => DefaultSave.Instance.SetInt("FTUECheckComplete", 1);
}
