using Quorvik.StandIns;
using Quorvik.TreeFlowManager;

/// <summary>
/// Driver commands for random tests: they list the controls that can be pressed, and report states that should never occur.
/// </summary>
static class RandomTestCommands
{
    const double LongestWait = 30, SecondsAtRest = 0.5, SecondsToMove = 0.2;

    /// <summary>Windows during which a ride must stay paused.</summary>
    static readonly string[] s_pauses =
    [
        nameof(TimeTrialPausePopup), nameof(BarrelRacingPausePopup), nameof(FlagChasePausePopup), nameof(CluePopup),
        nameof(MissionTaskDetailsPopup), nameof(QuitToyPopup), nameof(InventoryPopup), nameof(HorseTraitsPopup),
    ];

    public static void Add()
    {
        // Positions are counted from the top left, as in the command `pointer`.
        Driver.Add("controls", "controls", static (_, _) => Task.FromResult<object?>(Reachable().Select(static control => new
        {
            name = control.Owner.Name, x = (int)Middle(control).X, y = (int)(Display.Size.Y - 1 - Middle(control).Y),
        }).ToArray()));
        Driver.Add("fingers", "fingers", static async (_, stop) =>
        {
            // Controls only move apart while a touch screen is in use. This finger moves without pressing anything.
            App.Send(new("touch/0", Vector2.One));
            await Loop.Delay(SecondsToMove, TimeKind.Real, stop);
            // Texts that have changed in this frame get their place at its end.
            await Loop.EndOfFrame(stop);
            List<string> faults = [.. FingerInspection.Faults(Reachable())];
            if (HxWindow.Focused is { } window) faults.AddRange(Inspection.Faults(window.Owner));
            return faults.Count == 0 ? null : throw new DriverException(string.Join("; ", faults));
        });
        Driver.Add("faults", "faults", static async (_, stop) =>
        {
            string? unrest = await Rest(stop) ?? await Release(stop);
            return new
            {
                window = Top, faults = unrest != null ? [unrest] : Faults().ToArray(),
                // Badges are only checked in the main hub; elsewhere they may be outdated after the clock has jumped.
                badges = Top == nameof(MainHubScreen) ? WrongBadges().ToArray() : [],
            };
        });
    }

    static string Top => SystemSheet.Current != null ? "SystemSheet"
        : SystemPage.IsAnyOpen ? SystemPage.Open.Last()
        : GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy ? "Message"
        : HxWindow.Focused?.Owner.Name ?? "";

    /// <summary>An open system page also counts as a resting state.</summary>
    static bool IsResting => SystemPage.IsAnyOpen || SystemSheet.Current != null
        || FlowManager.Exists && !FlowManager.Instance.IsTransitioning && !Pointer.IsHeld && Top != "";

    /// <summary>Waits until the player can act again. Returns what prevents it, or null.</summary>
    static async Task<string?> Rest(CancellationToken stop)
    {
        double end = Clock.Now + LongestWait;
        for (double since = Clock.Now; Clock.Now < since + SecondsAtRest; await Loop.NextFrame(stop))
        {
            if (IsResting) continue;
            since = Clock.Now;
            if (Clock.Now > end) return $"Nothing can be done: {ReasonForWaiting()}";
        }
        return null;
    }

    /// <summary>
    /// Rewards hold back counters, notices and sounds for a while. Returns an error if any of them isn't released in time.
    /// </summary>
    static async Task<string?> Release(CancellationToken stop)
    {
        double end = Clock.Now + LongestWait;
        for (string top = Top; Top == top && WhatIsHeld() is { } held; await Loop.NextFrame(stop))
            if (Clock.Now > end) return $"In {top} {held}";
        return null;
    }

    static string? WhatIsHeld()
    {
        if (Top is not (nameof(MainHubScreen) or nameof(GameScreen))) return null;
        if (MenuFrameOverlay.Instance is { IsAnyCounterHeld: true }) return "a counter stands still";
        if (ToastsOverlay.Instance.IsPaused) return "no notice comes";
        if (AudioManager.Instance.IsSilent) return "nothing is heard";
        if (Top != nameof(GameScreen)) return null;
        if (AudioManager.IsGameplayPaused) return "the ride is silent";
        return HxPlayerInput.Instance.ActionMaps[HxInputActionMap.Gameplay_Horse].On ? null : "the horse doesn't listen";
    }

    static string ReasonForWaiting() => !FlowManager.Exists ? "there is no flow"
        : FlowManager.Instance.IsTransitioning
            ? $"the flow is still at {FlowManager.Instance.CurrentTransitionState}, from {FlowManager.Instance.ActiveState?.Name}"
        : Pointer.IsHeld ? $"the interface is held by {Pointer.HeldBy} in {Top}"
        : "no window has the focus";

    static IEnumerable<string> Faults()
    {
        // The first questions are shown before the saved game is loaded.
        if (!GameState.Exists) yield break;
        foreach (var (currency, amount) in GameState.Instance.Inventory.Currency)
            if (amount < 0) yield return $"There are {amount} {currency}";
        foreach (var (item, amount) in GameState.Instance.Inventory.Items)
            if (amount < 0) yield return $"There are {amount} {item}";
        if (Utils.IsInGame && s_pauses.Contains(Top) && Clock.Scale != 0) yield return $"The ride goes on behind {Top}";
        if (Top is not (nameof(MainHubScreen) or nameof(GameScreen))) yield break;
        if (Top == nameof(GameScreen) && Clock.Scale != 1) yield return $"Time goes at {Clock.Scale} on a ride";
        if (Reachable().Count == 0) yield return $"Nothing can be pressed in {Top}";
    }

    static IEnumerable<string> WrongBadges()
    {
        var badges = new List<ABadgeController>();
        HxWindow.Focused!.Owner.GetAllBelow(badges, inactive: false);
        return badges.Where(static badge => !badge.IsTrue).Select(static badge =>
            $"{badge.GetType().Name} contradicts the game at {HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch():s}");
    }

    static List<Selectable> Reachable()
    {
        var controls = new List<Selectable>();
        Scenes.FindAll(controls);
        controls.RemoveAll(static control => !control.IsUsable || !IsOnTop(control));
        return controls;
    }

    static bool IsOnTop(Selectable control)
    {
        var hit = new List<SceneObject>();
        Pointer.At(Middle(control), hit);
        for (var at = hit.Count > 0 ? hit[0].Transform : null; at != null; at = at.Parent)
            if (at == control.Transform) return true;
        return false;
    }

    static Vector2 Middle(Selectable control) => control.Transform.OnScreen.Centre;
}
