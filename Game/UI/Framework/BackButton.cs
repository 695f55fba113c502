using Quorvik.TreeFlowManager;

/// <summary>Escape, the pad's back button and that of the mouse: asks the message that is up, or else the window with the focus.</summary>
static class BackButton
{
    static readonly InputAction s_back = new("Back_Button", "key/Escape", "pad/east", "mouse/back");

    /// <summary>Off while something must not be left.</summary>
    public static bool IsAllowed { get; set; } = true;

    [AtStart]
    static void Reset()
    {
        IsAllowed = true;
        s_back.Performed = Press;
        Input.Add(new("Windows", s_back));
    }

    static void Press()
    {
        if (GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy) GenericMessagePopup.Instance.HandleCancelButton();
        else if (IsAllowed && FlowManager.Exists && !FlowManager.Instance.IsTransitioning) HxWindow.Focused?.HandleCancelButton();
    }
}
