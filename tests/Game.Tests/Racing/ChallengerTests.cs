using static NPCChallenger;

/// <summary>Tests the challenges of other riders, and what they remember.</summary>
public class ChallengerTests
{
    static NPCChallengerManager Challengers => NPCChallengerManager.Instance;

    static NPCChallengerData Asks(GameMode mode, string id, int stars) =>
        new() { GameMode = mode, EventID = id, StarGoal = stars, ChallengeEntered = ChallengeState.Unentered };

    [Fact]
    public void There_is_one_challenger_for_each_game_mode_who_remembers_the_players_answer()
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
    public void A_challenge_is_rewarded_once_for_the_required_stars()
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
    public void A_late_reward_does_not_complete_the_next_challenge()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        foreach (var (mode, id, start) in ((GameMode, string, Action)[])[
            (GameMode.TimeTrials, "lark_dash", TimeTrialManager.Instance.OnTimeTrialStart),
            (GameMode.FlagChase, "milk_run", FlagChaseManager.Instance.OnRaceStart),
            (GameMode.BarrelRacing, "bale_waltz", BarrelRacingManager.Instance.OnBarrelRaceStart)])
        {
            var next = Asks(mode, id, 4);
            Challengers.RegisterChallengerData(next);
            Assert.True(Challengers.PerformGameModeDeepLink(next));
            RacePay.SaveOwed(mode, id, Difficulties.Easy, 25, "story_chapter_1");
            Assert.True(RacePay.PayAtHome());
            Assert.Equal((mode, ChallengeState.Unentered), (mode, Challengers.GetExistingChallengeData(mode)!.Value.ChallengeEntered));
            RacePay.SaveOwed(mode, id, Difficulties.Easy, 25, "story_chapter_1");
            start();
            Assert.Equal((mode, ChallengeState.Entered), (mode, Challengers.CurrentChallenger!.Value.ChallengeEntered));
            // The same race again, after its results were left before the reward was given: the challenge isn't rewarded twice.
            RacePay.SaveOwed(mode, id, Difficulties.Easy, 25, "story_chapter_1");
            start();
            Assert.Equal((mode, ChallengeState.Completed), (mode, Challengers.CurrentChallenger!.Value.ChallengeEntered));
        }
    }

    /// <summary>The game is closed before the result of the competition, or on the results screen.</summary>
    [Theory]
    [InlineData("TimeTrials", "lark_dash")]
    [InlineData("FlagChase", "milk_run")]
    [InlineData("BarrelRacing", "bale_waltz")]
    [InlineData("StyleEvent", "country_pair_early")]
    public void Everything_on_a_challengers_offer_is_also_given_after_a_restart(string kind, string id)
    {
        var mode = Enum.Parse<GameMode>(kind);
        const int Goal = 3, FiveStars = 25;
        string folder = Directory.CreateTempSubdirectory("hx-test-").FullName;
        var due = new Dictionary<string, int>();
        using (new TestGame(PracticeGame.AddShares, folder: folder))
        {
            var stranger = Asks(mode, id, Goal) with { EnvironmentReward = new("clover", 3, RewardItem.RewardCategory.Challenge) };
            var shown = NPCChallengeOfferScreen.PromisedBy(stranger);
            Assert.Equal(3, shown.Rewards.Single(reward => reward.ItemID == "clover").Amount);
            Assert.True(Challengers.PerformGameModeDeepLink(stranger));
            var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
            if (mode == GameMode.StyleEvent)
            {
                var comp = BalancingManager.Get<DressUpCompDefTable>().Get(id)!;
                var entry = DressUpCompManager.Instance.SubmitToComp(comp, horse.ID, horse, new(GameState.Instance.PlayerAvatar), 1,
                    debugIgnoreRequirements: true)!;
                Assert.True(entry.StarIncrements >= Goal * DressUpCompManager.INCREMENTS_PER_STAR);
                shown.AddReward(new(CurrencyType.Soft, entry.SCReward + entry.BonusSCReward), false);
                shown.AddReward(new(CurrencyType.Premium, entry.PCReward + entry.BonusPCReward), false);
            }
            else
            {
                shown.AddRewards(Challengers.GetModeRewards(mode, id)!, false);
                RacePay.SaveOwed(mode, id, Difficulties.Easy, FiveStars, mode switch
                {
                    GameMode.TimeTrials => Challengers.GetEventDef<TimeTrialDef>(mode, id)!.MaxRewardID,
                    GameMode.FlagChase => Challengers.GetEventDef<FlagChaseRaceDef>(mode, id)!.MaxRewardID,
                    _ => Challengers.GetEventDef<BarrelRaceDef>(mode, id)!.MaxRewardID,
                });
            }
            foreach (var reward in shown.Rewards)
                if (reward.ItemID == "clover" || reward.CurrencyType is CurrencyType.Soft or CurrencyType.Premium)
                    due[Name(reward)] = due.GetValueOrDefault(Name(reward), Owned(reward)) + reward.Amount;
        }
        using (new TestGame(folder: folder))
        {
            if (mode == GameMode.StyleEvent)
            {
                TestGame.Skip(TimeSpan.FromHours(1));
                var entry = DressUpCompManager.CompsModel.SubmittedComps[0];
                DressUpCompResultsScreen.Launch(0, entry, BalancingManager.Get<DressUpCompDefTable>().Get(id)!);
                TestGame.Reach("DressUpCompResultsScreen");
                ((DressUpCompResultsScreen)HxWindow.Focused!).ContinueOnClick();
            }
            else TestGame.Until(() => HxWindow.Focused is GenericRewardsPopup);
            Assert.Equal(due, new()
            {
                ["clover"] = Inventory.Instance.GetItemCount("clover"),
                ["Soft"] = Inventory.Instance.GetCurrency(CurrencyType.Soft),
                ["Premium"] = Inventory.Instance.GetCurrency(CurrencyType.Premium),
            });
        }

        static string Name(RewardItem reward) => reward.ItemID.Length > 0 ? reward.ItemID : $"{reward.CurrencyType}";
        static int Owned(RewardItem reward) => reward.ItemID.Length > 0 ? Inventory.Instance.GetItemCount(reward.ItemID)
            : Inventory.Instance.GetCurrency(reward.CurrencyType);
    }

    [Fact]
    public void The_offer_for_a_show_promises_no_more_than_five_stars_pay()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        const string Show = "sporty_horse_middle";
        var paid = DressUpRewards.ForStars(BalancingManager.Get<DressUpCompDefTable>().Get(Show)!, subscriberEvent: false, 25);
        var promised = Challengers.GetModeRewards(GameMode.StyleEvent, Show)!;
        Assert.Equal((paid.PC, paid.ScoutTokens), (Promised(CurrencyType.Premium), Promised(CurrencyType.Scout)));

        int Promised(CurrencyType currency) => promised.Rewards.FirstOrDefault(reward => reward.CurrencyType == currency)?.Amount ?? 0;
    }

    [Fact]
    public void Every_type_of_challenge_has_goals_and_a_rider()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        // The lowest level at which there are challenges of all types.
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
