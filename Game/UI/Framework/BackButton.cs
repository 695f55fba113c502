using Quorvik.Platform;
using Quorvik.TreeFlowManager;

/// <summary>
/// The way back by key, pad or mouse: asks the system's sheet, the message that is up, then whoever holds it, or else the window with
/// the focus.
/// </summary>
static class BackButton
{
    static readonly List<Holder> s_holders = [];

    /// <summary>Answers the button in place of the window until it is disposed; the last one to ask comes first.</summary>
    /// <param name="beforeMessages">For what lies above them.</param>
    public static IDisposable Hold(Action instead, bool beforeMessages = false)
    {
        var holder = new Holder(instead, beforeMessages);
        s_holders.Add(holder);
        return holder;
    }

    /// <summary>The player's own keys count as soon as they are known; before that, while the game starts, the usual ones.</summary>
    public static void Listen()
    {
        if (!HxPlayerInput.Exists) return;
        if (HxPlayerInput.Instance.TryGetInputAction(HxInputAction.Back_Button, out var back)) back.Performed = OnCancelPress;
    }

    static void OnCancelPress()
    {
        // What has been typed stays in its field.
        if (TouchScreenKeyboard.Current is { } keyboard) keyboard.Close(TouchScreenKeyboard.KeyboardStatus.LostFocus);
        else if (SystemSheet.Current != null) SystemSheet.Answer(0);
        else if (SystemPage.IsAnyOpen) SystemPage.GoBack();
        else if (s_holders.FindLast(static holder => holder.BeforeMessages) is { } above) above.Instead();
        else if (GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy) GenericMessagePopup.Instance.HandleCancelButton();
        else if (s_holders.Count > 0) s_holders[^1].Instead();
        else if (FlowManager.Exists && !FlowManager.Instance.IsTransitioning && HxWindow.Focused is { } window)
        {
            window.HandleCancelButton();
            // A click has a sound of its own.
            if (FlowManager.Instance.IsTransitioning) UiSounds.Play(UiSounds.Close);
        }
    }

    [AtStart]
    static void Reset()
    {
        s_holders.Clear();
        var row = HxInputActions.Maps.First(map => map.Map == HxInputActionMap.Android_Back).Actions[0];
        var back = new InputAction(row.Action.ToString(), row.Bindings) { Performed = OnCancelPress };
        Input.Add(new(nameof(HxInputActionMap.Android_Back), back));
    }

    sealed class Holder(Action instead, bool beforeMessages) : IDisposable
    {
        public bool BeforeMessages => beforeMessages;
        public Action Instead => instead;
        public void Dispose() => s_holders.Remove(this);
    }
}
