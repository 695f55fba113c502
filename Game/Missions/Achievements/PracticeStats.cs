/// <summary>One more swap, and there is an achievement.</summary>
static class PracticeStats
{
    const int Trades = 9;

    [Practice]
    static void Share(GameState game) => game.Stats.SetStat(StatKeys.Trades, Trades);
}
