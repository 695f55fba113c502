using Hx.Analytics;
using Quorvik.Analytics;
using Quorvik.Analytics.UA.Attribution;

public class CatalogueTests
{
    [Theory]
    [InlineData("UserInfo", "", "", "", "app_opening")]
    [InlineData("Funnel.FTUE", "Race~Complete", "", "yes", "ftue_playtimetrial_completed nufcompleted")]
    [InlineData("Funnel.FTUE", "Anything", "", "", "")]
    [InlineData("Progress", "", "m01.m01.intro~a~1", "", "")]
    [InlineData("Progress", "", "m03.m01.intro~a~1", "", "chapter_3")]
    [InlineData("Level End", "", "", "", "")]
    public void Few_events_are_sent_to_the_attribution_service(string name, string step, string mission, string isFinal, string expected)
    {
        var sent = new AnalyticEvent(name, false);
        if (step.Length > 0) sent.AddString("StepDetail", step);
        if (mission.Length > 0) sent.AddString("Subject", "Mission").AddString("Subtype", mission).AddInt("Level", 0);
        if (isFinal.Length > 0) sent.Add("Completed", true);
        var told = new List<UAAnalyticEvent> { new("old", false) };
        Assert.Equal(expected.Length > 0, new HxUAAppEventHandler().ProcessAppEvent(sent, ref told));
        Assert.Equal(expected, string.Join(' ', told.Select(one => one.Name)));
    }

    /// <summary>The rows refer to missions by name, and missions may change.</summary>
    [Fact]
    public void Every_reported_chapter_begins_with_the_objective_in_the_list()
    {
        using var game = new TestGame();
        var objectives = BalancingManager.Get<MissionObjectiveTable>().Rows.Select(row =>
            $"{row.MissionID}~{row.ObjectiveID}~{row.ObjectiveNum}");
        Assert.Empty(new HxUAAppEventHandler().MissionsToLog.Select(mission => mission.QemSubType).Except(objectives));
    }

    [Fact]
    public void Items_are_reported_with_set_rarity_and_tags()
    {
        using var game = new TestGame();
        var cosmetic = BalancingManager.Get<AvatarCosmeticDefTable>().Rows.First(row => row.ItemID.Length > 0 && row.Tags.Count > 1);
        string[] parts = HxQemTracking.GetItemQemString(cosmetic.ItemID, "Gift")!.Split('~');
        Assert.Equal("Gift", parts[1]);
        Assert.Equal([cosmetic.ItemID, cosmetic.Rarity.ToString(), .. cosmetic.Tags], parts[3..]);
        Assert.EndsWith("~no_set~apple~Common", HxQemTracking.GetItemQemString("apple"));
    }

    [Theory]
    [InlineData("en-GB", "GBP")]
    [InlineData("de-AT", "EUR")]
    [InlineData("en", "")]
    public void The_currency_follows_from_the_region(string language, string currency) =>
        Assert.Equal(currency, RegionalCurrency.Of(language));
}
