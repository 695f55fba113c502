using Quorvik.Core;

/// <summary>Tests the levels of the player and the closet, and what they unlock.</summary>
public class LevelTests
{
    static PlayerXPManager Player => PlayerXPManager.Instance;
    static ClosetXPManager Closet => ClosetXPManager.Instance;

    [Fact]
    public void Several_levels_at_once_are_reported_in_one_event()
    {
        using var game = new TestGame();
        List<string> told = [], opened = [];
        Player.OnPlayerLeveledUp += (before, now) => told.Add($"level {before} to {now}");
        Player.OnXPChanged += change => told.Add($"XP {change}");
        UnlocksManager.Instance.OnLocationUnlocked += opened.Add;
        int toEight = Player.GetCumulativeXPNeededForLevel(8) - Player.GetCurrentCumulativeXP();
        Player.IncrementXP(toEight + 5, "test");
        Player.IncrementXP(2, "test");
        Assert.Equal((8, 7), (Player.GetPlayerLevel(), Player.GetPlayerXPTowardsNextLevel()));
        App.Frame(3);
        Assert.Equal(["level 1 to 8", $"XP {toEight + 7}"], told);
        Assert.Equal(["littlebell", "hushwood", "heron_water"], opened);
        Assert.False(UnlocksManager.Instance.IsLocationUnlocked("lantern_hills"));

        // XP beyond the last level is ignored for the player, but kept for the closet.
        Player.OverridePlayerLevel(99, "test", allowDecrement: false);
        Player.IncrementXP(1000, "test");
        Assert.Equal((30, 0, -1), (Player.GetPlayerLevel(), Player.GetPlayerXPTowardsNextLevel(), Player.GetXPNeededForNextLevel()));
        Closet.OverrideClosetLevel(99, "test", allowDecrement: false);
        Closet.IncrementXP(1000, "", "test");
        Assert.Equal((20, 1000), (Closet.GetClosetLevel(), Closet.GetClosetXPTowardsNextLevel()));
        Player.OverridePlayerLevel(4, "test", allowDecrement: true);
        Assert.Equal((4, 4), (Player.GetPlayerLevel(), LevelUpManager.Instance.GetLastPlayerLevelProcessed()));
        Assert.DoesNotContain(game.Lines, line => line.Severity >= Severity.Error);
    }

    [Fact]
    public void The_level_given_by_the_tutorial_keeps_the_players_XP()
    {
        using var game = new TestGame();
        Player.IncrementXP(30, "test");
        App.Frame(3);
        List<int> told = [];
        Player.OnXPChanged += told.Add;
        int needed = Player.GetXPNeededForNextLevel();
        App.Wait(new PlayerLevelUpAction().Perform(default));
        App.Frame(3);
        Assert.Equal((2, 30), (Player.GetPlayerLevel(), Player.GetPlayerXPTowardsNextLevel()));
        Assert.Equal([needed], told);
    }

    /// <summary>A level that is reached through such a reward would count as shown, and its own reward would be lost.</summary>
    [Fact]
    public void The_rewards_of_levels_contain_no_XP()
    {
        using var game = new TestGame();
        Assert.All(BalancingManager.Get<PlayerLevelDefTable>().Rows.Where(static level => level.RewardID.Length > 0),
            static level => Assert.Equal(0, BalancingManager.Get<RewardTable>().Get(level.RewardID)!.PlayerXP));
    }

    [Fact]
    public void Level_rewards_mention_only_tack_that_the_player_can_use()
    {
        using var game = new TestGame();
        var promised = Enumerable.Range(1, 30).SelectMany(HorseCosmeticManager.Instance.GetUnlockedCosmeticsAtLevel).ToList();
        Assert.NotEmpty(promised);
        Assert.DoesNotContain(promised, tack => tack.Slot == HorseCosmeticSlot.TailAccessory);
    }

    [Fact]
    public void The_first_level_up_shows_the_ridden_horse()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Player.IncrementXP(Player.GetXPNeededForNextLevel(), "test");
        App.Frame(3);
        Assert.Equal(PlayerHorseManager.Instance.GetCurrentRidingHorse()!.ID,
            LevelPortraitChoice.GetHorses(Player.GetLevelDef(Player.GetPlayerLevel())!).First!.ID);
        Assert.Null(Player.GetLevelUpHorses(1));
    }

    /// <summary>The pictures show all horses in turn, starting with the riding horse. A picture that was taken doesn't change.</summary>
    [Fact]
    public void The_pictures_of_levels_show_all_horses_in_turn()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var horses = PlayerHorseManager.Instance.GetOwnedHorses();
        var seen = new List<long>();
        for (int level = 1; level <= horses.Count; level++)
        {
            var (first, second) = LevelPortraitChoice.ChooseHorses(needSecond: false);
            Assert.Null(second);
            Player.SetLevelUpHorses(level, first!.ID, -1);
            seen.Add(first.ID);
        }
        Assert.Equal(PlayerHorseManager.Instance.GetCurrentRidingHorse()!.ID, seen[0]);
        Assert.Equal(horses.Keys.Order(), seen.Order());
    }
}
