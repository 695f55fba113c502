using Quorvik.TreeFlowManager;

/// <summary>Tells a player who wants to quit, in one line, what will be ready next time.</summary>
static class NextTimeNote
{
    /// <summary>Adds that line to the question. Returns the question unchanged if nothing is pending, or no save is loaded yet.</summary>
    public static GenericMessagePopupContext ToQuestion(GenericMessagePopupContext leaving)
    {
        if (!GameState.Exists) return leaving;
        // Before the choice of a horse, no horse waits, and a look that isn't confirmed yet isn't saved.
        if (PlayerHorseManager.Instance.GetOwnedHorses().Count == 0) return leaving with { MessageKey = "hub.leave.newcomer" };
        if (!HxTutorialManager.Instance.IsFTUEComplete())
        {
            // Explains why the player is asked this instead of returning to the screen before.
            var place = FlowManager.Instance.ActiveState;
            return place?.GetTrigger("Close") == null ? leaving : leaving with { MessageKey = "hub.leave.lesson", NoKey = "core.continue" };
        }
        List<string> waiting = [.. All()];
        return waiting.Count == 0 ? leaving
            : leaving with { MessageKey = "hub.leave.waits", MessageValues = [Words.Of(leaving.MessageKey), Words.List(waiting)] };
    }

    static IEnumerable<string> All()
    {
        var rehab = RehabManager.Instance;
        var patients = HorseStallManager.Instance.GetRehabStalls(true, true).Where(static stall => !stall.IsEmpty);
        var next = patients.OrderBy(stall => rehab.GetRehabSecondsRemaining(stall.HorseID))
            .Select(static stall => PlayerHorseManager.Instance.GetHorse(stall.HorseID)).FirstOrDefault();
        if (next != null) yield return Words.Of("hub.leave.horse", next.HorseName);
        if (DressUpCompManager.Instance.GetSubmittedComps().Count > 0) yield return Words.Of("hub.leave.jury");
        if (DailyLogInCalendarManager.Instance.DailyCalendars.Any(DailyLogInCalendarManager.IsCalendarActive))
            yield return Words.Of("hub.leave.stamp");
    }
}
