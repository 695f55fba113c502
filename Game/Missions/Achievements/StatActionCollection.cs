using Quorvik.PlatformServices;

/// <summary>The actions for all statistics.</summary>
sealed class StatActionCollection(params IReadOnlyList<IStatAction> actions)
{
    public IReadOnlyList<IStatAction> Actions => actions;

    public Dictionary<string, List<IStatAction>> BuildLookup()
    {
        var lookup = new Dictionary<string, List<IStatAction>>();
        foreach (var action in actions)
        {
            if (!lookup.TryGetValue(action.StatKey, out var watching)) lookup[action.StatKey] = watching = [];
            watching.Add(action);
        }
        return lookup;
    }

    /// <summary>All achievements of the game. Their text keys are "achievement.ID".</summary>
    public static StatActionCollection MakeAll() => new(
    [
        new StatAchievementAction("friend_1", StatKeys.Rescued, 1),
        new StatAchievementAction("friend_25", StatKeys.Rescued, 25),
        new StatAchievementAction("friend_100", StatKeys.Rescued, 100),
        new StatAchievementAction("stable_10", StatKeys.Added, 10),
        new StatAchievementAction("bond_5", StatKeys.MaxBondLevel, 5),
        new StatAchievementAction("bond_10", StatKeys.MaxBondLevel, 10),
        new StatAchievementAction("event_10", StatKeys.EventsCompleted, 10),
        new StatAchievementAction("event_100", StatKeys.EventsCompleted, 100),
        new StatAchievementAction("stars_time_trial", StatKeys.EventMaxed(StatKeys.TimeTrial), 1),
        new StatAchievementAction("stars_barrel_race", StatKeys.EventMaxed(StatKeys.BarrelRace), 1),
        new StatAchievementAction("stars_flag_chase", StatKeys.EventMaxed(StatKeys.FlagChase), 1),
        new StatAchievementAction("stars_style_event", StatKeys.EventMaxed(StatKeys.StyleEvent), 1),
        new StatAchievementAction("style_5", StatKeys.EightStarShows, 5),
        new StatAchievementAction("piece_25", StatKeys.CosmeticsAdded, 25),
        new StatAchievementAction("piece_100", StatKeys.CosmeticsAdded, 100),
        new StatAchievementAction("trade_10", StatKeys.Trades, 10),
        new StatAchievementAction("find_500", StatKeys.Ingredients, 500),
        new StatAchievementAction("trait_4", StatKeys.MaxTraitLevel, 4),
        new StatAchievementAction("chapter_1", StatKeys.HighestChapter, 1),
        new StatAchievementAction("chapter_4", StatKeys.HighestChapter, 4),
    ]);

    /// <summary>The same achievements for the platform, with the same IDs.</summary>
    public static AchievementDatabase MakeDatabase() =>
        new([.. MakeAll().Actions.OfType<StatAchievementAction>().Select(static action =>
            new Achievement(action.AchievementCommonId) { ID = new StringPlatformID(action.AchievementCommonId) })]);
}
