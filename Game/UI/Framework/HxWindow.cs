using Hx.CrashReport;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.TreeFlowManager;
using Quorvik.Windows;

/// <summary>
/// The base of all screens and popups of the game. It says when it is shown, focused and hidden; music, ambience, the menu
/// frame and statistics listen, and read here what it asks for.
/// </summary>
abstract class HxWindow : Window, IDarkenatorCanvasHandler
{
    static readonly List<HxWindow> s_latestGainFocusWindowStack = new(8);

    readonly List<Action> m_atHide = [];
    TaskCompletionSource? m_gone;
    DisableInputActionMapsScope? m_disableInputScope;
    bool m_isClosing, m_isCrossPressed;
    string m_leftBy = "";

    public static event Action<HxWindow>? Shown;
    public static event Action<HxWindow>? GainedFocus;
    public static event Action<HxWindow>? Hidden;

    /// <summary>The window that last gained the focus, also while none has it.</summary>
    public static HxWindow? ActiveWindow { get; private set; }
    /// <summary>The window that has the focus.</summary>
    public static HxWindow? Focused { get; private set; }
    /// <summary>The one that was shown last of all that are open.</summary>
    public static HxWindow? TopWindow => s_latestGainFocusWindowStack.Count > 0 ? s_latestGainFocusWindowStack[^1] : null;
    /// <summary>The name of the window that last lost the focus.</summary>
    public static string PreviousWindow { get; private set; } = "Boot";
    /// <summary>All open windows, the one shown last at the end.</summary>
    public static IReadOnlyList<HxWindow> Open => s_latestGainFocusWindowStack;

    /// <summary>None leaves the music as it is.</summary>
    public AudioManager.MusicTypes MusicType { get; init; } = AudioManager.MusicTypes.None;
    /// <summary>None leaves the ambience as it is.</summary>
    public AudioManager.AmbienceTypes AmbienceType { get; init; } = AudioManager.AmbienceTypes.None;
    /// <summary>Wins over the music of the ride that the window belongs to.</summary>
    public AudioManager.MusicTypes OptionalMusicOverride { get; set; } = AudioManager.MusicTypes.None;
    /// <summary>What is to be heard while the window is open; it stays the same until it is hidden.</summary>
    public AudioManager.MusicTypes PlayingMusicType { get; private set; } = AudioManager.MusicTypes.None;
    /// <summary>Heard once when the window is shown.</summary>
    public string? OnLoadStab { get; init; }
    /// <summary>Stands sharp above a blurred picture of the rest; only popups show any of that.</summary>
    public bool ChangeCanvasForBlur { get; init; } = true;
    /// <summary>The ride does not hear keys and sticks while the window is open.</summary>
    public bool DisableInputActionMaps { get; set; }
    /// <summary>What stands around the window while it has the focus.</summary>
    public MenuFrameElements MenuFrameState { get; set; }
    /// <summary>Notices wait until it has closed.</summary>
    public virtual bool KeepsNoticesBack => false;
    /// <summary>The key of the title in the menu frame; empty for none.</summary>
    public string HeaderStringKey { get; set; } = "";

    /// <summary>Null, with a line in the log, when there is no window at all.</summary>
    public static T? GetActiveWindow<T>() where T : HxWindow
    {
        if (ActiveWindow == null) Log.Error(LogID.UI, "ActiveWindow is null");
        return ActiveWindow as T;
    }

    /// <summary>
    /// Opens a popup when nothing else moves; ends when it has closed, or at once with false when it could not open. Whoever waits
    /// for it while the flow opens a window waits for himself: leave that to Forget.
    /// </summary>
    public static async Task<bool> OpenPopup(string name, object? context = null)
    {
        while (FlowManager.Instance.IsTransitioning) await Loop.NextFrame();
        if (!FlowManager.Instance.TriggerWithContext(name, context)) return false;
        while (FlowManager.Instance.IsTransitioning) await Loop.NextFrame();
        if (s_latestGainFocusWindowStack.FindLast(window => window.Owner.Scene?.Name == name) is not { } popup) return false;
        await (popup.m_gone ??= new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
        return true;
    }

    /// <summary>Leads back to what was there before, once; a window below another one waits until it is on top again.</summary>
    public void Close()
    {
        if (m_isClosing) return;
        m_isClosing = true;
        if (Focused != this) return;
        if (FlowManager.Instance.IsTransitioning) EnqueueTrigger("Close");
        else m_isClosing = Trigger("Close");
    }

    public bool Trigger(string triggerName, bool showLoadingScreen = false, string? loadingScreen = null) =>
        FlowManager.Instance.Trigger(triggerName, showLoadingScreen, loadingScreen);

    public bool TriggerWithContext<T>(string trigger, T context, bool showLoadingScreen = false, string? loadingScreen = null) =>
        FlowManager.Instance.TriggerWithContext(trigger, context, showLoadingScreen, loadingScreen);

    public void EnqueueTrigger(string triggerName, bool showLoadingScreen = false, string? loadingScreen = null) =>
        FlowManager.Instance.EnqueueTrigger(triggerName, showLoadingScreen, loadingScreen);

    public void EnqueueTriggerWithContext<T>(string trigger, T context, bool showLoadingScreen = false, string? loadingScreen = null) =>
        FlowManager.Instance.EnqueueTriggerWithContext(trigger, context, showLoadingScreen, loadingScreen);

    public void ReliableTrigger(string triggerName, bool showLoadingScreen = false, string? loadingScreen = null) =>
        FlowManager.Instance.ReliableTrigger(triggerName, showLoadingScreen, loadingScreen);

    public void ReliableTriggerWithContext<T>(string trigger, T context, bool showLoadingScreen = false, string? loadingScreen = null) =>
        FlowManager.Instance.ReliableTriggerWithContext(trigger, context, showLoadingScreen, loadingScreen);

    /// <summary>
    /// Leaves the window, or asks whether to leave the game where there is no way back. In the first hour there is none: lessons lead on.
    /// </summary>
    public virtual void HandleCancelButton()
    {
        Log.Info(LogID.UI, "{0} - Cancel Pressed", Owner.Name);
        if (!m_isCrossPressed && GameState.Exists && !HxTutorialManager.Instance.IsFTUEComplete()) ShowQuitPopup().Forget();
        else if (MenuFrameOverlay.Instance is { BackButtonEnabled: true } frame) frame.BackOnClick();
        else if (FlowManager.Instance.ActiveState?.GetTrigger("Close") != null) Trigger("Close");
        else ShowQuitPopup().Forget();
    }

    /// <summary>A cross that can be seen always closes what it belongs to.</summary>
    public void CrossOnClick()
    {
        m_isCrossPressed = true;
        try { HandleCancelButton(); }
        finally { m_isCrossPressed = false; }
    }

    public static Task ShowQuitPopup() => ShowQuitPopup(WhatWaits.ToQuestion(GenericMessagePopupContext.QuitGameConfirmation));

    protected static Task ShowQuitPopup(GenericMessagePopupContext question) => GenericMessagePopup.Instance.ShowMessage(
        GameSaveManager.IsWaitingForDisk ? question with { MessageKey = "save.close_body" } : question);

    /// <summary>What the pad's Start button presses from anywhere in the window, and where the selection begins; null for nothing.</summary>
    public virtual SceneObject? MainAction => Ui.MainChoice(Canvas.Owner);

    /// <summary>The pad's Start button, in a window without a main action.</summary>
    public virtual void HandleStartButton() { }

    /// <summary>When the player comes back to a screen, the selection is on the button that led away from it.</summary>
    public override SceneObject? Beginning =>
        m_leftBy.Length > 0 && Owner.Transform.Find(m_leftBy)?.Owner is { } door && Focus.CanReach(door) ? door : FirstSelected;

    protected override SceneObject? FirstSelected =>
        WindowType == Type.Popup ? Ui.FirstChoice(Canvas.Owner) : MainAction ?? Ui.FirstInLists(Canvas.Owner);

    /// <summary>
    /// Begins something that ends when the window is hidden; for its opening:
    /// `WhileShown(() => Purse.Changed += Refresh, () => Purse.Changed -= Refresh)`.
    /// </summary>
    protected void WhileShown(Action begin, Action end)
    {
        begin();
        m_atHide.Add(end);
    }

    /// <summary>Disposes a scope when the window is hidden.</summary>
    protected void WhileShown(IDisposable scope) => m_atHide.Add(scope.Dispose);

    /// <summary>For a window that changes what it wants around it.</summary>
    protected void RefreshMenuFrameOverlay()
    {
        if (MenuFrameOverlay.Instance is not { } frame) return;
        frame.SetMenuFrameState(MenuFrameState);
        frame.SetHeaderTextStringKey(HeaderStringKey);
        if (NeedsWholeScreen) frame.ShowMenuFrame(false);
    }

    /// <summary>True while the frame stays away, also after a popup that lay above.</summary>
    protected virtual bool NeedsWholeScreen => false;

    /// <summary>The player has chosen another language: for texts that the window puts together by itself.</summary>
    protected virtual void OnLanguageChanged() { }

    protected override Task OnBeforeShow(FlowContext context)
    {
        CrashReportManager.SendCrashLog($"HxWindow::OnBeforeShow: {Owner.Name}");
        return Task.CompletedTask;
    }

    protected override Task OnShow(FlowContext context)
    {
        CrashReportManager.SendCrashLog($"HxWindow::OnShow: {Owner.Name}");
        s_latestGainFocusWindowStack.Remove(this);
        s_latestGainFocusWindowStack.Add(this);
        PlayingMusicType = Music(context);
        if (OnLoadStab != null) UiSounds.Play(OnLoadStab);
        if (DisableInputActionMaps && HxPlayerInput.Exists) m_disableInputScope ??= new();
        LocalisationManager.OnLanguageChangedEvent -= OnLanguageChanged;
        LocalisationManager.OnLanguageChangedEvent += OnLanguageChanged;
        Shown?.Invoke(this);
        return Task.CompletedTask;
    }

    protected override Task OnGainFocus(FlowContext context)
    {
        CrashReportManager.SendCrashLog($"HxWindow::OnGainFocus: {Owner.Name}");
        ActiveWindow = Focused = this;
        m_leftBy = WindowWay.Enter(this);
        if (m_leftBy.Length > 0) Focus.Begin();
        if (m_isClosing) EnqueueTrigger("Close");
        BackButton.Listen();
        RefreshMenuFrameOverlay();
        GainedFocus?.Invoke(this);
        return Task.CompletedTask;
    }

    protected override Task OnLostFocus(FlowContext context)
    {
        CrashReportManager.SendCrashLog($"HxWindow::OnLostFocus: {Owner.Name}");
        PreviousWindow = Owner.Name;
        WindowWay.Leave(this);
        if (Focused == this) Focused = null;
        return Task.CompletedTask;
    }

    protected override Task OnHide(FlowContext context)
    {
        CrashReportManager.SendCrashLog($"HxWindow::OnHide: {Owner.Name}");
        s_latestGainFocusWindowStack.Remove(this);
        LocalisationManager.OnLanguageChangedEvent -= OnLanguageChanged;
        m_disableInputScope?.Dispose();
        m_disableInputScope = null;
        foreach (var end in m_atHide) end();
        m_atHide.Clear();
        m_isClosing = false;
        Hidden?.Invoke(this);
        m_gone?.TrySetResult();
        m_gone = null;
        return Task.CompletedTask;
    }

    AudioManager.MusicTypes Music(FlowContext context)
    {
        if (OptionalMusicOverride != AudioManager.MusicTypes.None) return OptionalMusicOverride;
        bool isOfRide = context.UserDataCanCast<LevelLoadingManager.EnterLevelContextData>();
        if (isOfRide && context.GetUserData<LevelLoadingManager.EnterLevelContextData>().GameModeContext is IMusicOverrideContext ride)
            return ride.MusicType;
        return MusicType;
    }

    [AtStart]
    static void Reset()
    {
        s_latestGainFocusWindowStack.Clear();
        ActiveWindow = Focused = null;
        PreviousWindow = "Boot";
        Shown = GainedFocus = Hidden = null;
    }
}
