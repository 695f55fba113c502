using Hx.Inbox;
using Quorvik.StandIns;
using Quorvik.TreeFlowManager;
using static HorseCosmeticSlot;

/// <summary>Tests the weekly theme of barrel races and flag chases: when it changes, the points for matching tack, and its prize.</summary>
public class WeekTests
{
    const string River = "river_week", Orchard = "orchard_week", Moss = "moss_week";

    static NPCCommunityManager Community => NPCCommunityManager.Instance;
    static BarrelRacingModel Barrels => GameState.Instance.BarrelRacingModel;
    static FlagChaseModel Saved => GameState.Instance.FlagChasesModel;
    static PlayerHorseModel Hazel => PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
    static string? Theme => Community.GetStyleEvent(GameMode.BarrelRacing)?.EventID;

    [Fact]
    public void The_themes_of_the_weeks_follow_each_other_and_reset_the_points()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Assert.Equal(River, Theme);
        Barrels.CurrentCommunityPoints = 40;
        // The next theme is announced a week before.
        TestGame.Skip(new(6, 14, 30, 0));
        AskBackend();
        TestGame.Until(() => Saved.FutureStyleEventID == Orchard);
        Assert.Equal((River, 40), (Theme, Barrels.CurrentCommunityPoints));
        TestGame.Skip(TimeSpan.FromMinutes(45));
        TestGame.Until(() => Theme == Orchard);
        Assert.Equal(0, Barrels.CurrentCommunityPoints);
        Assert.All(BarrelRacingManager.Instance.GetCurrentAvailableCourses(), course => Assert.Contains("HueRed", course.TagList!.TagIDs));
        // Without the backend, this theme and the next one last until their ends, and then there is none.
        Backend.Embedded!.SetFailure("*", new(BackendFailure.Kinds.Offline, 0));
        TestGame.Skip(TimeSpan.FromDays(6));
        Assert.Equal(Orchard, Theme);
        TestGame.Skip(TimeSpan.FromDays(9));
        TestGame.Until(() => Theme == null);
        Assert.All(BarrelRacingManager.Instance.GetCurrentAvailableCourses(), course => Assert.Null(course.TagList));
        Assert.Equal(TimeSpan.Zero, Community.GetTimeTillEventExpires());
        // A failed refresh doesn't prevent the next one.
        AskBackend();
        Backend.Embedded.ClearFailures();
        // If a request is still in progress, the next one is ignored, so a second one follows.
        for (int i = 0; i < 2; i++)
        {
            TestGame.Skip(TimeSpan.FromMinutes(10));
            AskBackend();
        }
        TestGame.Until(() => Theme == Moss);
    }

    /// <summary>There, the offers of the week end at the same time, and request the messages first.</summary>
    [Fact]
    public void The_next_theme_begins_while_the_player_stays_in_the_main_hub()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        TestGame.Until(() => GameState.Instance.OffersModel.CurrentOffers.Count > 0);
        TestGame.Skip(Community.GetTimeTillEventExpires() - TimeSpan.FromSeconds(1));
        Assert.Equal(River, Theme);
        TestGame.Until(() => Theme == Orchard);
    }

    [Theory]
    [InlineData("2027-06-18 09:00", 130, true)]
    // The same theme returns four weeks later.
    [InlineData("2027-07-12 09:00", 0, false)]
    public void The_prize_of_the_weekly_event_is_won_once(string date, int points, bool isWon)
    {
        using var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            state.FlagChasesModel.EventExpiryDateTime = new DateTimeOffset(2027, 6, 21, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
            (state.BarrelRacingModel.CurrentCommunityPoints, state.BarrelRacingModel.RewardsClaimed) = (130, true);
        }, date);
        TestGame.Until(() => Theme == River && Community.GetTimeTillEventExpires() > TimeSpan.Zero);
        Assert.Equal((points, isWon), (Barrels.CurrentCommunityPoints, Barrels.RewardsClaimed));
        Assert.Equal(isWon, Community.GetCommunityRewardsClaimed(GameMode.BarrelRacing));
    }

    [Fact]
    public void A_prize_can_be_collected_after_its_week()
    {
        using var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            state.FlagChasesModel.EventExpiryDateTime = new DateTimeOffset(2027, 6, 21, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
            state.BarrelRacingModel.CurrentCommunityPoints = 130;
        }, "2027-07-12 09:00");
        TestGame.Until(() => Theme == River && Community.GetTimeTillEventExpires() > TimeSpan.Zero);
        Assert.Equal(0, Barrels.CurrentCommunityPoints);
        Ride();
        Assert.NotNull(BarrelRacingManager.Instance.CommunityRewards);
        Community.NoteRewardsGiven(GameMode.BarrelRacing);
        Ride();
        Assert.Null(BarrelRacingManager.Instance.CommunityRewards);
        Assert.False(Barrels.RewardsClaimed);
    }

    /// <summary>The game was closed after the third lesson, before its prize was collected.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_prize_of_the_flag_lessons_can_be_collected_after_them(bool isWeekOver)
    {
        using var game = new TestGame(PracticeGame.AddShares);
        HxTutorialManager.Instance.SaveTutorialState(FlagChaseManager.FTUE_FINAL_STEP_ID, false);
        (Saved.CurrentCommunityPoints, Saved.RewardsClaimed) = (100, false);
        if (isWeekOver)
        {
            TestGame.Skip(TimeSpan.FromDays(8));
            TestGame.Until(() => Theme != River);
        }
        HxTutorialManager.Instance.SaveTutorialState(FlagChaseManager.FTUE_FINAL_STEP_ID, true);
        Assert.Equal(0, Saved.CurrentCommunityPoints);
        Assert.NotNull(Community.TakeRewards(GameMode.FlagChase, out _));
        Community.NoteRewardsGiven(GameMode.FlagChase);
        Assert.Null(Community.TakeRewards(GameMode.FlagChase, out _));
    }

    [Fact]
    public void Matching_tack_gives_points_by_tags_and_rarity()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var dressed = Community.Dress(GameMode.BarrelRacing, Hazel);
        foreach (var slot in Enum.GetValues<HorseCosmeticSlot>()) dressed.EquipCosmetic(slot, null);
        dressed.EquipCosmetic(Saddle, "saddle_walnut_common");
        dressed.EquipCosmetic(Bridle, "bridle_walnut_common");
        Community.SaveCosmeticsOverride(GameMode.BarrelRacing, dressed);
        string[] own = [.. Hazel.EquippedCosmetics.Values];
        Assert.Equal(12, Ride());
        Assert.Equal(own, Hazel.EquippedCosmetics.Values);
        Assert.Equal(0, Saved.CurrentCommunityPoints);
        Barrels.CurrentCommunityPoints = 125;
        Assert.Equal(12, Ride());
        Assert.Equal((130, false), (Barrels.CurrentCommunityPoints, Barrels.RewardsClaimed));
        // The game was closed before the prize was collected: the next race gives it, and adds no more points.
        Assert.NotNull(BarrelRacingManager.Instance.CommunityRewards);
        Assert.Equal(0, Ride());
        int coins = Inventory.Instance.GetCurrency(CurrencyType.Soft);
        NPCCommunityBonusPopup.Launch(GameMode.BarrelRacing, null, BarrelRacingManager.Instance.CommunityRewards!);
        TestGame.Until(() => HxWindow.Focused is NPCCommunityBonusPopup);
        var popup = (NPCCommunityBonusPopup)HxWindow.Focused!;
        popup.HandleCancelButton();
        popup.Continue();
        Assert.Equal(coins + 400, Inventory.Instance.GetCurrency(CurrencyType.Soft));
        TestGame.Until(() => !FlowManager.Instance.IsTransitioning && HxWindow.Focused is not NPCCommunityBonusPopup);
        Assert.Equal(0, Ride());
        Assert.Null(BarrelRacingManager.Instance.CommunityRewards);
        // The next prize contains nothing that the player already owns.
        Assert.DoesNotContain(NPCCommunityManager.RewardsOf(Community.GetStyleEvent(GameMode.BarrelRacing)!).Rewards,
            reward => reward.ItemID.Length > 0);
    }

    /// <summary>By level 12 there are enough items for each theme, and the other riders have different outfits.</summary>
    [Fact]
    public void The_player_can_own_matching_tack_for_each_theme()
    {
        using var game = new TestGame();
        const int Enough = 18, Level = 12, Outfits = 5;
        foreach (var community in BalancingManager.Get<CommunityRacingStyleEventTable>().Rows)
        {
            var pool = BalancingManager.Get<TagListPoolTable>().GetTagListPool(community.TagListPoolID)!;
            Assert.All(pool.TagLists, list =>
            {
                Assert.True(Best(BalancingManager.Get<TagListTable>().Get(list)!.TagIDs) >= Enough, list);
                Assert.Contains(Community.NPCOutfitGroups, group => group.GroupID == pool.GetOutfitGroupIDForTagList(list));
            });
            Assert.True(Community.NPCOutfitGroups.First(group => group.GroupID == pool.GetDefaultOutfit()).HorseOutfits.Count >= Outfits);
        }

        static int Best(IReadOnlyList<string> tags)
        {
            var horse = new HorseModel();
            foreach (var pieces in HorseCosmeticManager.Instance.GetAllCosmeticDefs().Where(piece => piece is
                { Slot: not TailAccessory, UnlockSource: UnlockSource.Level, SubsOnly: false, PlayerUnlockLevel: <= Level })
                .GroupBy(piece => piece.Slot))
                horse.EquipCosmetic(pieces.Key, pieces.MaxBy(piece => Worth(piece.Slot, piece.CosmeticID))!.CosmeticID);
            return NPCCommunityManager.CalculateCommunityPointsEarned(tags, horse);

            int Worth(HorseCosmeticSlot slot, string id)
            {
                var only = new HorseModel();
                only.EquipCosmetic(slot, id);
                return NPCCommunityManager.CalculateCommunityPointsEarned(tags, only);
            }
        }
    }

    static int Ride()
    {
        var race = BalancingManager.Get<BarrelRacesTable>().Get("bale_waltz")!;
        BarrelRacingManager.Instance.SetCurrentRace(new(race, BalancingManager.Get<TagListTable>().Get("river_week_country")), false);
        BarrelRacingManager.Instance.BarrelRaceComplete(race.TotalBarrels, 20, new());
        return Community.GetPointsForAnimation(GameMode.BarrelRacing);
    }

    static void AskBackend() => App.Wait(HxInboxManager.Instance.RefreshAllMessages());
}
