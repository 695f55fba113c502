/// <summary>Lets a screen decide for itself what the way back does; as long as one is bound, windows leave it alone.</summary>
sealed class OverrideStandardCancelButtonFlow : Component
{
    static readonly List<OverrideStandardCancelButtonFlow> s_bound = [];

    InputAction? m_cancelButtonAction;

    public bool OverrideWhenEnabled { get; init; } = true;
    /// <summary>Asks whether to leave the game.</summary>
    public bool ShowQuitOption { get; init; }
    public Action? NewCancelButtonFlow { get; init; }

    public void BindCancelButton(bool bind)
    {
        s_bound.Remove(this);
        if (bind) s_bound.Add(this);
        BackButton.IsAllowed = s_bound.Count == 0;
        if (m_cancelButtonAction == null) return;
        m_cancelButtonAction.Performed -= OnCancelPressed;
        if (bind) m_cancelButtonAction.Performed += OnCancelPressed;
    }

    protected override void OnEnable()
    {
        HxPlayerInput.Instance.TryGetInputAction(HxInputAction.Back_Button, out m_cancelButtonAction);
        if (OverrideWhenEnabled) BindCancelButton(true);
    }

    protected override void OnDisable()
    {
        if (OverrideWhenEnabled) BindCancelButton(false);
    }

    protected override void OnDestroy() => BindCancelButton(false);

    /// <summary>The last one that was bound lies on top.</summary>
    void OnCancelPressed()
    {
        // A message that is up answers the button itself.
        if (s_bound[^1] != this || GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy) return;
        if (!ShowQuitOption) NewCancelButtonFlow?.Invoke();
        else HxWindow.ShowQuitPopup().Forget();
    }

    [AtStart]
    static void Reset() => s_bound.Clear();
}
