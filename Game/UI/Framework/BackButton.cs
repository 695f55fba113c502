using Quorvik.TreeFlowManager;

/// <summary>The way back by key, pad or mouse: asks the message that is up, or else the window with the focus.</summary>
static class BackButton
{
    /// <summary>Off while something must not be left.</summary>
    public static bool IsAllowed { get; set; } = true;

    /// <summary>Closes what stands open within a window, before the window itself can be left.</summary>
    public static Action? Instead { get; set; }

    /// <summary>The player's own keys count as soon as they are known; before that, while the game starts, the usual ones.</summary>
    public static void Listen()
    {
        if (!HxPlayerInput.Exists) return;
        if (HxPlayerInput.Instance.TryGetInputAction(HxInputAction.Back_Button, out var back)) back.Performed = Press;
    }

    static void Press()
    {
        if (GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy) GenericMessagePopup.Instance.HandleCancelButton();
        else if (Instead != null) Instead();
        else if (IsAllowed && FlowManager.Exists && !FlowManager.Instance.IsTransitioning) HxWindow.Focused?.HandleCancelButton();
    }

    [AtStart]
    static void Reset()
    {
        IsAllowed = true;
        Instead = null;
        var row = HxInputActions.Maps.First(map => map.Map == HxInputActionMap.Android_Back).Actions[0];
        Input.Add(new(nameof(HxInputActionMap.Android_Back), new InputAction(row.Action.ToString(), row.Bindings) { Performed = Press }));
    }
}
