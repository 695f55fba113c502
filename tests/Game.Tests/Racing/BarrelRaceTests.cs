using static BarrelRacingManager;

/// <summary>Tests the scores of barrel races, which of them are available, and their guide line.</summary>
public class BarrelRaceTests
{
    static BarrelRacingManager Races => BarrelRacingManager.Instance;
    static BarrelRacingModel Model => GameState.Instance.BarrelRacingModel;
    static BarrelRaceDef Race(string id) => BalancingManager.Get<BarrelRacesTable>().Get(id)!;

    [Theory]
    [InlineData(4, 10, 15)]
    [InlineData(3, 10, 10)]
    [InlineData(2, 10, 5)]
    [InlineData(0, 10, 1)]
    [InlineData(5, 41, 20)]
    [InlineData(5, 40, 25)]
    [InlineData(5, 30, 37)]
    [InlineData(5, 20.1, 49)]
    [InlineData(5, 20, 50)]
    [InlineData(6, 12, 50)]
    public void Barrels_count_more_than_time(int barrels, float seconds, int increments) => Assert.Equal(increments,
        CalculateStarIncrements(new() { TotalBarrels = 5, PerfectTime = 20, TargetTime = 40 }, barrels, seconds));

    [Fact]
    public void Available_courses_are_replaced_only_when_their_time_is_over()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        string[] first = [.. Races.GetCurrentAvailableRaceIDs()];
        TestGame.Skip(TimeSpan.FromMinutes(50));
        Races.GetCurrentAvailableCourses();
        Assert.Equal(first, Races.GetCurrentAvailableRaceIDs());
        TestGame.Skip(TimeSpan.FromMinutes(11));
        var next = Races.GetCurrentAvailableCourses();
        Assert.Equal(3, next.Count);
        Assert.DoesNotContain(next, course => first.Contains(course.Definition.BarrelRacingID));
        // The new courses still use the theme of the week.
        Assert.All(next, course => Assert.Contains("HueBlue", course.TagList!.TagIDs));
        Assert.InRange(Races.GetTimeTillRollover(), 3500, 3600);
    }

    [Fact]
    public void Tutorial_races_are_available_and_free_until_they_are_completed()
    {
        using var game = new TestGame(state =>
        {
            PracticeGame.AddShares(state);
            state.Tutorials.SaveTutorialState(FTUE_COURSE_THREE_ID, false);
            state.BarrelRacingModel.AvailableBarrelRaces.Clear();
        });
        Races.TryRefreshRaceIDs();
        Assert.Empty(Races.GetCurrentAvailableRaceIDs());
        Assert.True(Races.IsCourseAvailable(new CourseData(Race("lantern_spin_very_hard")), out _));
        int energy = EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode);
        Races.OnBarrelRaceStart();
        Assert.Equal(energy, EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode));
        GameState.Instance.Tutorials.SaveTutorialState(FTUE_COURSE_THREE_ID, true);
        Races.OnBarrelRaceStart();
        Assert.Equal(energy - 1, EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode));
        Assert.False(Races.IsCourseAvailable(new CourseData(Race("lantern_spin_very_hard")), out var reason));
        Assert.Equal(RaceUnavailableReason.NotEnoughStars, reason);
    }

    [Fact]
    public void Wins_at_the_current_rank_lead_to_the_next_one()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        void Ride(string race, float seconds)
        {
            Races.SetCurrentRace(new(Race(race)), validate: false);
            Races.BarrelRaceComplete(Race(race).TotalBarrels, seconds, new());
        }

        Ride("bale_waltz", 170);
        Assert.Equal((0, 2), (Model.SkillLevel, Model.WinsAtRank));
        Ride("bale_waltz", 1);
        Ride("clover_leaf", 1);
        Assert.Equal((1, 0, true), (Model.SkillLevel, Model.WinsAtRank, Races.ShowCommunityLevelUp));
        Ride("bale_waltz", 1);
        Assert.Equal((1, 0), (Model.SkillLevel, Model.WinsAtRank));
        // With no stars, only two courses of this difficulty are open; one of the previous difficulty completes the list.
        Assert.Equal(2, Races.GetCurrentAvailableCourses().Count(course => course.Definition.Difficulty == Difficulties.Medium));
    }

    [Fact]
    public void An_abandoned_run_is_not_reported_with_the_score_of_the_previous_one()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Races.SetCurrentRace(new(Race("bale_waltz")), validate: false);
        Races.BarrelRaceComplete(Race("bale_waltz").TotalBarrels, 1, new());
        Assert.Equal(IRaceOffer.MAX_STAR_INCREMENTS, HxAnalytics.Gameplay.End.Score);
        Races.OnBarrelRaceQuit(new());
        Assert.Equal(0, HxAnalytics.Gameplay.End.Score);
    }

    [Fact]
    public void Courses_for_members_are_closed_to_others_and_have_higher_rewards()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var course = Race("bale_waltz") with { IsSubscriberOnly = true };
        Assert.False(Races.IsCourseAvailable(new CourseData(course), out var reason));
        Assert.Equal(RaceUnavailableReason.SubscriberLocked, reason);
        Races.SetCurrentRace(new(course), validate: false);
        Races.BarrelRaceComplete(course.TotalBarrels, 1, new());
        // Members get 50 % more, in two parts that are rounded down.
        int coins = Inventory.Instance.GetCurrency(CurrencyType.Soft);
        Races.ConfirmBarrelRaceEnd();
        Assert.Equal(coins + 224, Inventory.Instance.GetCurrency(CurrencyType.Soft));
    }

    [Fact]
    public void Refreshing_an_empty_list_of_courses_draws_new_ones_once()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        int draws = 0;
        Races.OnAvailableCoursesRefreshed += () =>
        {
            draws++;
            Model.AvailableBarrelRaces.Clear();
            // Does the same as the open screen.
            Races.TryRefreshRaceIDs();
        };
        Races.RefreshAvailableRaces();
        Assert.Equal(1, draws);
    }

    [Fact]
    public void The_guide_line_computes_the_horses_progress()
    {
        using var app = new TestApp();
        PinkLine Line(params float[] places) => new()
        {
            Renderer = new(), ProgressPoints = [.. places.Select(place => new ProgressPoint(new(0, 0, place), place, Vector3.UnitZ))],
        };
        var line = Line(0, 5, 10);
        var capped = Line(0, 5, 10, 15);
        var frozen = Line(0, 5, 10);
        foreach (var one in new[] { line, capped, frozen }) Scenes.Active.Add(new SceneObject("Line") { one });
        Assert.Equal(0, line.UpdateProgress(new(0, 0, -3)));
        Assert.Equal(7, line.UpdateProgress(new(1, 0, 7)));
        Assert.True(line.IsOffPath(new(3, 9, 7), 2));
        Assert.False(line.IsOffPath(new(3, 9, 7), 4));
        Assert.Equal(10, line.UpdateProgress(new(0, 0, 30)));
        Assert.Equal((2, 1, 2), (line.GetProgressPointIndexAtDistance(7.5f), line.GetProgressPointIndexAtDistance(7.4f),
            line.GetProgressPointIndexAtDistance(99)));
        capped.SetProgressCap(2);
        capped.UpdateProgress(new(0, 0, 12));
        Assert.False(capped.Owner.Active);
        frozen.SetProgressFreezeCap(0);
        Assert.Equal(5, frozen.UpdateProgress(new(0, 0, 30)));
        Assert.Equal((false, true), (frozen.IsPastFreezeCap(new(0, 0, 1), 2), frozen.IsPastFreezeCap(new(0, 0, 3), 2)));
        frozen.SetProgressFreezeCap(2);
        // The last gate of a time trial stands at the end of the line.
        frozen.UpdateProgress(new(0, 0, 9));
        Assert.False(frozen.IsPastFreezeCap(new(0, 0, 9), 2));
        frozen.UpdateProgress(new(0, 0, 13));
        Assert.True(frozen.IsPastFreezeCap(new(0, 0, 13), 2));
    }
}
