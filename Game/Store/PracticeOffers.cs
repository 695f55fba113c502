/// <summary>In the practice game, the player isn't a member and has already seen today's advertisement.</summary>
static class PracticeOffers
{
    [Practice]
    static void SetUp(GameState game)
    {
        // The starter offer has already ended.
        game.OffersModel.HasFTOBeenRun = game.OffersModel.HasFTOBeenPurchased = true;
        game.SubscriptionsModel.LastSubUpsellDay = new DateTimeOffset(GuardedClock.Now.UtcDateTime.Date, TimeSpan.Zero).ToUnixTimeSeconds();
    }
}
