/// <summary>The player of the practice game is no member, and has been told today what she could buy.</summary>
static class PracticeOffers
{
    [Practice]
    static void Share(GameState game)
    {
        // Her own offer was in spring.
        game.OffersModel.HasFTOBeenRun = game.OffersModel.HasFTOBeenPurchased = true;
        game.SubscriptionsModel.LastSubUpsellDay = new DateTimeOffset(GuardedClock.Now.UtcDateTime.Date, TimeSpan.Zero).ToUnixTimeSeconds();
    }
}
