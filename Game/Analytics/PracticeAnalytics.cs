using Quorvik.Core.KVS;

/// <summary>In the practice game, the player counts as having learned the controls already.</summary>
static class PracticeAnalytics
{
    [Practice]
    static void SetUp(GameState game) => DefaultSave.Instance.SetInt("FTUECheckComplete", 1);
}
