/// <summary>Sets the statistics of the practice game so that one more trade unlocks an achievement.</summary>
static class PracticeStats
{
    const int Trades = 9;

    [Practice]
    static void SetUp(GameState game) => game.Stats.SetStat(StatKeys.Trades, Trades);
}
