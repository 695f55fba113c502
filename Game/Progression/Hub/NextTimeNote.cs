using Quorvik.TreeFlowManager;

/// <summary>Tells a player who wants to quit, in one line, what will be ready next time.</summary>
static class NextTimeNote
{
    /// <summary>
    /// Adds that line to the question. Returns the question unchanged if nothing is pending, or no save is loaded yet. In the first hour
    /// it is the pause menu.
    /// </summary>
    public static GenericMessagePopupContext ToQuestion(GenericMessagePopupContext leaving)
    {
        if (!GameState.Exists) return leaving;
        if (!HxTutorialManager.Instance.IsFTUEComplete()) return FirstHour();
        List<string> waiting = [.. All()];
        return waiting.Count == 0 ? leaving
            : leaving with { MessageKey = "hub.leave.waits", MessageValues = [Words.Of(leaving.MessageKey), Words.List(waiting)] };
    }

    /// <summary>Most screens of the first hour can't be left. The pause menu explains why they stay open.</summary>
    static GenericMessagePopupContext FirstHour()
    {
        var pause = GenericMessagePopupContext.PauseOfFirstHour;
        // Before the choice of a horse, no horse waits, and a look that isn't confirmed yet isn't saved.
        if (PlayerHorseManager.Instance.GetOwnedHorses().Count == 0) return pause with { MessageKey = "hub.leave.newcomer" };
        return FlowManager.Instance.ActiveState?.GetTrigger("Close") == null ? pause : pause with { MessageKey = "hub.leave.lesson" };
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
