using static NPCChallenger;

/// <summary>What strangers ask for, and what they remember.</summary>
public class ChallengerTests
{
    static NPCChallengerManager Challengers => NPCChallengerManager.Instance;

    static NPCChallengerData Asks(GameMode mode, string id, int stars) =>
        new() { GameMode = mode, EventID = id, StarGoal = stars, ChallengeEntered = ChallengeState.Unentered };

    [Fact]
    public void One_of_each_kind_waits_and_knows_what_has_become_of_it()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Challengers.RegisterChallengerData(Asks(GameMode.TimeTrials, "lark_dash", 4));
        Challengers.RegisterChallengerData(Asks(GameMode.TimeTrials, "two_fords", 6));
        Challengers.RegisterChallengerData(Asks(GameMode.BarrelRacing, "bale_waltz", 3));
        Assert.Equal(["lark_dash", "bale_waltz"], Challengers.PersistentChallengers.Select(one => one.EventID));
        Assert.False(GameState.Instance.WorldState.HasAcceptedChallengerOffer);
        Challengers.UpdateCurrentChallengeState(GameMode.TimeTrials, ChallengeState.Entered);
        Assert.Equal(ChallengeState.Entered, Challengers.GetExistingChallengeData(GameMode.TimeTrials)!.Value.ChallengeEntered);
        Assert.Equal(ChallengeState.Unentered, Challengers.GetExistingChallengeData(GameMode.BarrelRacing)!.Value.ChallengeEntered);
        Assert.True(GameState.Instance.WorldState.HasAcceptedChallengerOffer);
    }

    [Fact]
    public void The_promise_is_for_the_stars_that_were_asked_for_and_is_kept_once()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Challengers.PerformGameModeDeepLink(Asks(GameMode.TimeTrials, "lark_dash", 4));
        Assert.Equal("lark_dash", TimeTrialManager.Instance.CurrentTrialDef.TimeTrialID);
        int before = Inventory.Instance.GetCurrency(CurrencyType.Soft);
        var rewards = new RewardItemList();
        foreach (var (id, stars, coins) in ((string, int, int)[])[("lark_dash", 3, 0), ("two_fords", 9, 0), ("lark_dash", 9, 160),
            ("lark_dash", 9, 160)])
        {
            Challengers.AddChallengeRewards(GameMode.TimeTrials, PlayerHorseManager.Instance.GetCurrentRidingHorse(), id, stars, rewards);
            Assert.Equal((id, stars, before + coins), (id, stars, Inventory.Instance.GetCurrency(CurrencyType.Soft)));
        }
        Challengers.ClearCurrentChallenger();
        Assert.Equal((false, -1), (Challengers.IsCurrentChallenge(GameMode.TimeTrials, "lark_dash"),
            Challengers.GetCurrentChallengerStarGoal()));
    }

    [Fact]
    public void Every_kind_has_something_to_ask_for_and_somebody_who_asks()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        // The first level at which all of them ask.
        const int Level = 5;
        foreach (var mode in (GameMode[])[GameMode.TimeTrials, GameMode.BarrelRacing, GameMode.FlagChase, GameMode.StyleEvent])
            for (int i = 0; i < 20; i++)
            {
                var (id, _, stars, finds) = Challengers.GetNewEventIDAndStarGoal(mode, Level);
                Assert.False(string.IsNullOrEmpty(id));
                Assert.InRange(stars, 3, 4);
                Assert.Equal(2, finds);
            }
        var (horse, avatar) = Challengers.GetChallengerOutfit();
        Assert.Contains(HorseCosmeticSlot.Saddle, horse!.EquippedCosmetics.Keys);
        Assert.Contains(AvatarCosmeticSlot.Hair, avatar!.EquippedCosmetics.Keys);
    }
}
