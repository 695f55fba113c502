using Quorvik.Tutorial;

/// <summary>Offers a competition that is only there for a lesson.</summary>
sealed class AddCustomDressUpCompAction(string compID) : AInstantAction
{
    protected override void PerformInstant()
    {
        if (!DressUpCompManager.Instance.IsCustomComp(compID)) DressUpCompManager.Instance.AddCustomComp(compID);
    }
}

/// <summary>Offers it no longer.</summary>
sealed class RemoveCustomDressUpCompAction(string compID) : AInstantAction
{
    protected override void PerformInstant() => DressUpCompManager.Instance.RemoveCustomComp(compID);
}

/// <summary>Offers a trial that is only there for a lesson, or no longer does.</summary>
sealed class SetTimeTrialOverrideAction(string timeTrialID, bool add = true) : AInstantAction
{
    protected override void PerformInstant()
    {
        // One that a break left behind would be there twice.
        TimeTrialManager.Instance.RemoveTimeTrialOverride(timeTrialID);
        if (add) TimeTrialManager.Instance.AddTimeTrialOverride(timeTrialID);
    }
}

/// <summary>The flag chase waits at the start, or goes on.</summary>
sealed class FlagChaseFreezeCountdownAction(bool freezeCountdownTimer = false) : AInstantAction
{
    protected override void PerformInstant() =>
        GameplaySystemsManager.GetSystem<FlagChaseToyManager>()?.SetFreezeRaceStart(freezeCountdownTimer);
}

/// <summary>The barrel race waits at the start, or goes on.</summary>
sealed class SetDelayCountdownFlagAction(bool value = false) : AInstantAction
{
    protected override void PerformInstant() => BarrelRacingManager.DelayCountdownFlag = value;
}

/// <summary>Other flag chases are on offer.</summary>
sealed class FlagChaseRefreshCoursesAction : AInstantAction
{
    protected override void PerformInstant() => FlagChaseManager.Instance.RefreshAvailableRaces();
}

/// <summary>The community's theme of the week counts from now on.</summary>
sealed class RefreshCommunityRacingEventAction : AInstantAction
{
    protected override void PerformInstant() => NPCCommunityManager.Instance.RefreshActiveCommunityEvent(forceRefreshStats: true);
}

/// <summary>Moves the tack of a race to one piece.</summary>
sealed class FlagChaseScrollToTackAction(string cosmeticID) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        await Loop.Until(static () => NPCCommunityCosmeticsScreen.Instance != null, stop);
        (NPCCommunityCosmeticsScreen.Instance?.EquipHorseCosmeticsUI as ModeEquipHorseCosmeticsUI)?.ScrollToCosmetic(cosmeticID);
    }
}

/// <summary>The player has entered a competition; her jury decides as soon as it may.</summary>
sealed class SubmitDressUpCompAction : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        var shows = DressUpCompManager.Instance;
        var entry = shows.GetSubmittedComps().FirstOrDefault() ?? (await Heard.Once<DressUpCompsModel.SubmittedDressUpComp, float>(
            on => shows.OnCompSubmitted += on, off => shows.OnCompSubmitted -= off, stop)).Item1;
        entry.SubmitTime = 0;
    }
}

/// <summary>The jury takes so many seconds, from when the player can see it.</summary>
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

    /// <summary>The lesson goes on meanwhile. Nobody waits for a jury for ever.</summary>
    async Task HoldUntilSeen(DressUpCompsModel.SubmittedDressUpComp entry, CancellationToken stop)
    {
        while (TutorialTarget.GetTarget(targetOnSubmittedTab, 0, isNullOk: true) == null && !HxTutorialManager.Instance.IsFTUEComplete()
            && DressUpCompManager.Instance.GetSubmittedComps().Contains(entry))
        {
            entry.SubmitTime = HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
            await Loop.NextFrame(stop);
        }
    }
}

/// <summary>The horse that came last is dressed.</summary>
sealed class SelectLastHorseForDressUpAction : AInstantAction
{
    protected override void PerformInstant() => DressUpCompDressUpScreen.Instance?.EquipHorseCosmeticsUI.SetSelectedHorse(
        PlayerHorseManager.Instance.GetOwnedHorses().Keys.DefaultIfEmpty(HorseModel.NoHorse).Max());
}
