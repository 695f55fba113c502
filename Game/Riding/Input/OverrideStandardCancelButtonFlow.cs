/// <summary>Replaces the effect of Escape while it is enabled; windows then ignore the key. This game doesn't use it.</summary>
sealed class OverrideStandardCancelButtonFlow : Component
{
    IDisposable? m_bound;

    public bool OverrideWhenEnabled { get; init; } = true;
    /// <summary>Whether to ask if the player wants to quit the game.</summary>
    public bool ShowQuitOption { get; init; }
    public Action? NewCancelButtonFlow { get; init; }

    public void BindCancelButton(bool bind)
    {
        m_bound?.Dispose();
        m_bound = bind ? BackButton.Hold(OnCancelPressed) : null;
    }

    protected override void OnEnable()
    {
        if (OverrideWhenEnabled) BindCancelButton(true);
    }

    protected override void OnDisable()
    {
        if (OverrideWhenEnabled) BindCancelButton(false);
    }

    protected override void OnDestroy() => BindCancelButton(false);

    void OnCancelPressed()
    {
        if (!ShowQuitOption) NewCancelButtonFlow?.Invoke();
        else HxWindow.ShowQuitPopup().Forget();
    }
}
