/// <summary>Animates rewards from their cards to the counters of the menu frame.</summary>
static class RewardFlight
{
    /// <summary>Returns when the counters have finished counting. After a race there is no menu frame, so it returns at once.</summary>
    public static async Task ToCounters(RewardItemScrollGridUI cards)
    {
        if (MenuFrameOverlay.Instance is { } frame)
        {
            FlyUpManager.FlyUpTypes? xp = null;
            foreach (var card in cards.VisibleCards())
                if (card.FlyUpType is FlyUpManager.FlyUpTypes.PlayerXP or FlyUpManager.FlyUpTypes.ClosetXP) xp = card.FlyUpType;
            if (xp == null) frame.SuppressXPUpdates(false);
            else
            {
                frame.DoXPEarnedSequence(xp == FlyUpManager.FlyUpTypes.PlayerXP).Forget();
                // The bar moves to the place of the other one before the icons fly to it.
                await Loop.NextFrame();
                await Loop.NextFrame();
            }
            if (frame && cards && Launch(cards))
            {
                await frame.DoFlyUpSequenceWithAmountLerping();
                return;
            }
        }
        ReleaseCounters();
    }

    /// <summary>The counters show the current amounts again.</summary>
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
