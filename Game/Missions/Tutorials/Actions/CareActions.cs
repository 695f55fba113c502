using Quorvik.Tutorial;
using static HorseRehabScreen;

/// <summary>The new friend has come into care, where she stays until the player has learned to look after her.</summary>
sealed class TransferHorseToRehabAction : ATutorialAction
{
    /// <summary>Such a time means that a lesson decides.</summary>
    public const int UntilLearned = int.MaxValue;

    public override async Task Perform(CancellationToken stop)
    {
        var scouting = ScoutingManager.Instance;
        if (GameState.Instance.HorseRehab.Horses.Count == 0)
            await Heard.Once<HorseModel>(on => scouting.OnHorseTransferredToRehabStall += on,
                off => scouting.OnHorseTransferredToRehabStall -= off, stop);
        foreach (long horse in GameState.Instance.HorseRehab.Horses.Keys.ToArray())
            RehabManager.Instance.OverrideRehabLength(horse, UntilLearned, UntilLearned);
    }

    /// <summary>Nobody stays in care for ever because a lesson was skipped.</summary>
    public static void GiveUsualTime()
    {
        var usual = BalancingManager.Get<RehabTimerTable>().GetTimerForHorseCount(1);
        foreach (var (horse, patient) in GameState.Instance.HorseRehab.Horses.ToArray())
            if (patient.OriginalTimerLength == UntilLearned)
                RehabManager.Instance.OverrideRehabLength(horse, usual?.TimerSeconds ?? 0, usual?.TimerSeconds ?? 0);
    }
}

/// <summary>The player has cared for her, and she is well.</summary>
sealed class HorseCareMinigameAction : ATutorialAction
{
    const int ShownLength = 60;

    public override async Task Perform(CancellationToken stop)
    {
        if (GameState.Instance.HorseRehab.Horses.Keys.All(RehabManager.Instance.IsRehabComplete)) return;
        var (horse, _) = await Heard.Once<PlayerHorseModel?, CareOption>(
            on => HorseRehabScreen.OnCareOptionCompleteSequenceFinished += on,
            off => HorseRehabScreen.OnCareOptionCompleteSequenceFinished -= off, stop);
        if (horse != null) RehabManager.Instance.OverrideRehabLength(horse.ID, 0, ShownLength);
    }
}

/// <summary>She has moved into her stall, and is the one to ride.</summary>
sealed class TransferHorseToStablesAction : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        var horses = PlayerHorseManager.Instance;
        var newest = horses.GetOwnedHorses().Values.MaxBy(horse => horse.ID);
        if (GameState.Instance.HorseRehab.Horses.Count > 0)
            newest = await Heard.Once<PlayerHorseModel>(on => horses.OnHorseTransferredOutOfRehab += on,
                off => horses.OnHorseTransferredOutOfRehab -= off, stop);
        if (newest != null) horses.SetCurrentRidingHorse(newest.ID);
    }
}
