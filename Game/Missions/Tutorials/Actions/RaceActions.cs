using Quorvik.Tutorial;

/// <summary>Adds a competition for a tutorial.</summary>
sealed class AddCustomDressUpCompAction(string compID) : AInstantAction
{
    protected override void PerformInstant()
    {
        if (!DressUpCompManager.Instance.IsCustomComp(compID)) DressUpCompManager.Instance.AddCustomComp(compID);
    }
}

/// <summary>Removes the competition again.</summary>
sealed class RemoveCustomDressUpCompAction(string compID) : AInstantAction
{
    protected override void PerformInstant() => DressUpCompManager.Instance.RemoveCustomComp(compID);
}

/// <summary>Adds a time trial for a tutorial, or removes it.</summary>
sealed class SetTimeTrialOverrideAction(string timeTrialID, bool add = true) : AInstantAction
{
    protected override void PerformInstant()
    {
        // Removed first, because it may have remained after the tutorial was interrupted.
        TimeTrialManager.Instance.RemoveTimeTrialOverride(timeTrialID);
        if (add) TimeTrialManager.Instance.AddTimeTrialOverride(timeTrialID);
    }
}

/// <summary>Stops the countdown of a flag chase, or continues it.</summary>
sealed class FlagChaseFreezeCountdownAction(bool freezeCountdownTimer = false) : AInstantAction
{
    protected override void PerformInstant() =>
        GameplaySystemsManager.GetSystem<FlagChaseToyManager>()?.SetFreezeRaceStart(freezeCountdownTimer);
}

/// <summary>Stops the countdown of a barrel race, or continues it.</summary>
sealed class SetDelayCountdownFlagAction(bool value = false) : AInstantAction
{
    protected override void PerformInstant() => BarrelRacingManager.DelayCountdownFlag = value;
}

/// <summary>Replaces the available flag chases.</summary>
sealed class FlagChaseRefreshCoursesAction : AInstantAction
{
    protected override void PerformInstant() => FlagChaseManager.Instance.RefreshAvailableRaces();
}

/// <summary>Starts the weekly community event. This game doesn't use it.</summary>
sealed class RefreshCommunityRacingEventAction : AInstantAction
{
    protected override void PerformInstant() => NPCCommunityManager.Instance.RefreshActiveCommunityEvent(forceRefreshStats: true);
}

/// <summary>Scrolls to an item in the tack list of a race.</summary>
sealed class FlagChaseScrollToTackAction(string cosmeticID) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        await Loop.Until(static () => NPCCommunityCosmeticsScreen.Instance != null, stop);
        (NPCCommunityCosmeticsScreen.Instance?.EquipHorseCosmeticsUI as ModeEquipHorseCosmeticsUI)?.ScrollToCosmetic(cosmeticID);
    }
}

/// <summary>Waits until the player has submitted an entry to a style show, and sets its waiting time to the minimum.</summary>
sealed class SubmitDressUpCompAction : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        var shows = DressUpCompManager.Instance;
        var entry = shows.GetSubmittedComps().FirstOrDefault() ?? (await EventWait.Once<DressUpCompsModel.SubmittedDressUpComp, float>(
            on => shows.OnCompSubmitted += on, off => shows.OnCompSubmitted -= off, stop)).Item1;
        entry.SubmitTime = 0;
    }
}

/// <summary>Sets the waiting time for the result, starting when the entry becomes visible.</summary>
sealed class SetDressUpCompTimeRemainingAction(int timeRemaining, string targetOnSubmittedTab) : AInstantAction
{
    protected override void PerformInstant()
    {
        if (DressUpCompManager.Instance.GetSubmittedComps().FirstOrDefault() is not { } entry)
        {
            Quorvik.Core.Logging.Log.Error(LogID.FTUE, "Attempting to set dress up comp time remaining without any submitted comps");
            return;
        }
        entry.CollectDelaySeconds = timeRemaining;
        HxTutorialManager.Instance.Run(stop => HoldUntilSeen(entry, stop));
    }

    /// <summary>Runs in the background while the tutorial continues; ends with the tutorial at the latest.</summary>
    async Task HoldUntilSeen(DressUpCompsModel.SubmittedDressUpComp entry, CancellationToken stop)
    {
        while (TutorialTarget.GetTarget(targetOnSubmittedTab, 0, isNullOk: true) == null
            && DressUpCompManager.Instance.GetSubmittedComps().Contains(entry))
        {
            entry.SubmitTime = HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
            await Loop.NextFrame(stop);
        }
    }
}

/// <summary>Selects the newest horse for the style show.</summary>
sealed class SelectLastHorseForDressUpAction : AInstantAction
{
    protected override void PerformInstant() => DressUpCompDressUpScreen.Instance?.EquipHorseCosmeticsUI.SetSelectedHorse(
        PlayerHorseManager.Instance.GetNewestHorse()?.ID ?? HorseModel.NoHorse);
}
