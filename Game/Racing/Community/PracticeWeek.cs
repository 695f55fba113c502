/// <summary>Starts a weekly event in the practice game, without any points yet.</summary>
static class PracticeWeek
{
    const string Theme = "river_week";

    [Practice(order: 1)]
    static void SetUp(GameState game)
    {
        // Weeks end on Monday at midnight.
        var today = Clock.Machine.GetUtcNow().UtcDateTime.Date;
        int daysLeft = 7 - ((int)today.DayOfWeek + 6) % 7;
        (game.FlagChasesModel.StyleEventID, game.FlagChasesModel.EventExpiryDateTime) =
            (Theme, new DateTimeOffset(today.AddDays(daysLeft), TimeSpan.Zero).ToUnixTimeSeconds());
        string tagList = BalancingManager.Get<TagListPoolTable>().GetTagListPool(Theme)!.TagLists[0];
        game.BarrelRacingModel.AssignedTagLists.Replace(game.BarrelRacingModel.AvailableBarrelRaces.Select(_ => tagList));
        game.FlagChasesModel.AssignedTagLists.Replace(game.FlagChasesModel.AvailableFlagChases.Select(_ => tagList));
        foreach (string id in (string[])["saddle_walnut_common", "bridle_walnut_common"])
            game.Inventory.SetItemCount(BalancingManager.Get<HorseCosmeticDefTable>().Get(id)!.ItemID, 1);
    }
}
