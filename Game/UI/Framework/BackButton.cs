using Quorvik.StandIns;
using Quorvik.TreeFlowManager;

/// <summary>
/// Handles "back" from keyboard, gamepad and mouse. It is passed to the on-screen keyboard, then to an open message, then to the latest
/// caller of Hold, and otherwise to the focused window.
/// </summary>
static class BackButton
{
    static readonly List<Holder> s_holders = [];

    /// <summary>Handles "back" instead of the window until the returned object is disposed. The latest caller comes first.</summary>
    /// <param name="beforeMessages">Also comes before open messages; for things that are shown above them.</param>
    public static IDisposable Hold(Action instead, bool beforeMessages = false)
    {
        var holder = new Holder(instead, beforeMessages);
        s_holders.Add(holder);
        return holder;
    }

    /// <summary>Uses the player's own key bindings as soon as they are loaded, and the default keys before that.</summary>
    public static void Listen()
    {
        if (!HxPlayerInput.Exists) return;
        if (HxPlayerInput.Instance.TryGetInputAction(HxInputAction.Back_Button, out var back)) back.Performed = Press;
    }

    /// <summary>Goes back from what is open on top.</summary>
    public static void Press()
    {
        if (UIInput.IgnoresEarlyPresses) return;
        // Restores the text as it was before.
        if (TouchScreenKeyboard.Current is { } keyboard) keyboard.Close(TouchScreenKeyboard.KeyboardStatus.Canceled);
        else if (SystemSheet.Current != null) SystemSheet.Answer(0);
        else if (SystemPage.IsAnyOpen) SystemPage.GoBack();
        else if (s_holders.FindLast(static holder => holder.BeforeMessages) is { } above) above.Instead();
        else if (GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy) GenericMessagePopup.Instance.HandleCancelButton();
        else if (s_holders.Count > 0) s_holders[^1].Instead();
        else if (FlowManager.Exists && !FlowManager.Instance.IsTransitioning && HxWindow.Focused is { } window)
        {
            window.HandleCancelButton();
            // A button that is clicked already makes a sound, so one is needed only here.
            if (FlowManager.Instance.IsTransitioning) UiSounds.Play(UiSounds.Close);
        }
    }

    [AtStart]
    static void Reset()
    {
        s_holders.Clear();
        var row = HxInputActions.Maps.First(map => map.Map == HxInputActionMap.Android_Back).Actions[0];
        var back = new InputAction(row.Action.ToString(), row.Bindings) { Performed = Press };
        Input.Add(new(nameof(HxInputActionMap.Android_Back), back));
    }

    sealed class Holder(Action instead, bool beforeMessages) : IDisposable
    {
        public bool BeforeMessages => beforeMessages;
        public Action Instead => instead;
        public void Dispose() => s_holders.Remove(this);
    }
}
