/// <summary>Sends what reward cards show to the counters of the menu frame.</summary>
static class RewardFlight
{
    /// <summary>
    /// Ends when the counters have counted up; at once after a race, where there is no frame and so nothing to fly to.
    /// </summary>
    public static async Task ToCounters(RewardItemScrollGridUI cards)
    {
        if (MenuFrameOverlay.Instance is { } frame)
        {
            FlyUpManager.FlyUpTypes? xp = null;
            foreach (var card in cards.VisibleCards())
                if (card.FlyUpType is FlyUpManager.FlyUpTypes.PlayerXP or FlyUpManager.FlyUpTypes.ClosetXP) xp = card.FlyUpType;
            bool isPlayerXP = xp == FlyUpManager.FlyUpTypes.PlayerXP;
            if (xp != null) await frame.ShowOnlyXP(isPlayerXP);
            if (frame && cards && Launch(cards))
            {
                if (xp == null) frame.SuppressXPUpdates(false);
                else frame.DoXPEarnedSequence(isPlayerXP).Forget();
                await frame.DoFlyUpSequenceWithAmountLerping();
                return;
            }
        }
        ReleaseCounters();
    }

    /// <summary>They show what there is again.</summary>
    public static void ReleaseCounters()
    {
        MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
        MenuFrameOverlay.Instance?.SuppressXPUpdates(false);
    }

    static bool Launch(RewardItemScrollGridUI cards)
    {
        bool isFlying = false;
        foreach (var card in cards.VisibleCards()) isFlying |= card.LaunchFlyUps();
        return isFlying;
    }
}
