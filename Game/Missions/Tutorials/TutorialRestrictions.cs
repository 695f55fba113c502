using Quorvik.Core;

/// <summary>
/// Everything that tutorials take away from the player for several steps: time, input, control of the horse, races. When a tutorial is
/// interrupted, all of it is restored and its instruction is hidden.
/// </summary>
static class TutorialRestrictions
{
    const int FreeGait = -1;

    static int s_pause = -1;
    static IDisposable? s_backButton, s_input, s_reins;
    static bool s_hasMinimumGait;

    /// <summary>The handle of a changed time scale; -1 for none.</summary>
    public static int Pause => s_pause;
    public static float PauseScale { get; set; }

    public static void HoldTime() => s_pause = TimeScaleManager.ApplyTimeScale(1);

    public static void GiveTimeBack()
    {
        if (s_pause >= 0) TimeScaleManager.RemoveTimeScale(s_pause);
        s_pause = -1;
    }

    /// <summary>Blocks the interface, or releases it.</summary>
    public static void BlockInput(bool block, string context)
    {
        if (block) s_input ??= new DisableUIInputScope(context);
        else Release(ref s_input);
    }

    /// <summary>Disables the back button, or enables it again.</summary>
    public static void AllowBackButton(bool allow)
    {
        if (!allow) s_backButton ??= BackButton.Hold(static () => { });
        else Release(ref s_backButton);
    }

    /// <summary>Stops the horse and blocks its controls.</summary>
    public static void StopHorse()
    {
        s_reins ??= HxPlayerInput.Instance.ActionMaps[HxInputActionMap.Gameplay_Horse].Hold();
        HxPlayerInput.Instance.EnableDragHandling(false);
        GameplaySystemsManager.GetSystem<PlayerGameHorseController>()?.SetTargetGaitIndex(0);
        GameHUD.Current?.ControlsHUD.SetOpacity(0);
    }

    public static void GiveReinsBack()
    {
        if (s_reins == null) return;
        Release(ref s_reins);
        HxPlayerInput.Instance.EnableDragHandling(true);
        GameHUD.Current?.ControlsHUD.TweenOpacity();
        GameplaySystemsManager.GetSystem<GameManager>()?.PlayerHorse.FocusCamera?.StopLookAt();
    }

    public static void SetMinimumGait(int gait)
    {
        s_hasMinimumGait = gait > FreeGait;
        if (GameplaySystemsManager.GetSystem<PlayerGameHorseController>() is not { } horse) return;
        horse.SetMinimumGaitLock(gait);
        if (horse.TargetGaitIndex < gait) horse.SetTargetGaitIndex(gait);
    }

    public static void GiveAllBack()
    {
        GiveTimeBack();
        Release(ref s_input);
        Release(ref s_backButton);
        GiveReinsBack();
        if (s_hasMinimumGait) SetMinimumGait(FreeGait);
        BarrelRacingManager.DelayCountdownFlag = false;
        GameplaySystemsManager.GetSystem<FlagChaseToyManager>()?.SetFreezeRaceStart(false);
        if (ToastsOverlay.Exists) ToastsOverlay.Instance.ShowFTUEContextualNote(default);
    }

    static void Release(ref IDisposable? hold)
    {
        hold?.Dispose();
        hold = null;
    }

    [AtStart]
    static void Reset() => (s_pause, s_backButton, s_input, s_reins, s_hasMinimumGait) = (-1, null, null, null, false);
}
