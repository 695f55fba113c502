namespace Quorvik.UI;

/// <summary>A button that stays on or off. In a group only one toggle is on at a time.</summary>
public class SuperToggle : SuperButton
{
    /// <summary>Seconds in which a second press is a part of the first one.</summary>
    const double QuietTime = 0.7;

    bool m_isOn;
    double m_turnedAt = double.NegativeInfinity;
    SuperToggleGroup? m_group;

    public Action<bool>? OnValueChanged { get; set; }
    /// <summary>Shown instead of ContentWhenOff while the toggle is on.</summary>
    public ISuperButtonContent? ContentWhenOn { get; init; }
    public ISuperButtonContent? ContentWhenOff { get; init; }
    /// <summary>Ignores the second press of a double press, which would switch it back.</summary>
    public bool IgnoresDoublePress { get; init; }

    public new bool IsOn { get => m_isOn; set => Set(value, sendCallback: true); }
    public void SetIsOnWithoutNotify(bool value) => Set(value, sendCallback: false);

    public SuperToggleGroup? Group { get => m_group; set => SetToggleGroup(value, setMemberValue: true); }

    public void Set(bool value, bool sendCallback)
    {
        if (value == m_isOn) return;
        m_isOn = value;
        if (m_group != null && IsOnScreen)
        {
            // The only active toggle of a group can't be switched off.
            if (!m_isOn && !m_group.AllowSwitchOff && !m_group.AnyTogglesOn()) m_isOn = true;
            if (m_isOn) m_group.NotifyToggleOn(this, sendCallback);
        }
        SetToggleFlag(m_isOn);
        if ((m_isOn ? ContentWhenOn : ContentWhenOff) is { } content) SetContent(content);
        // Not called while the toggle is being constructed.
        if (sendCallback && Owner != null) OnValueChanged?.Invoke(m_isOn);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        base.OnPointerClick(e);
        if (e.Button == PointerButton.Primary) Turn();
    }

    public override void OnSubmit()
    {
        base.OnSubmit();
        Turn();
    }

    private protected override void SetNextState(SelectionState state) =>
        base.SetNextState(m_isOn ? state | SelectionState.ToggleOn : state);

    protected override void OnEnable()
    {
        base.OnEnable();
        SetToggleGroup(m_group, setMemberValue: false);
    }

    /// <summary>Leaves the group while disabled; OnEnable joins it again.</summary>
    protected override void OnDisable()
    {
        SetToggleGroup(null, setMemberValue: false);
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        if (m_group) m_group.EnsureValidState();
    }

    bool IsOnScreen => base.IsOn;

    void Turn()
    {
        if (!IsUsable || IgnoresDoublePress && Clock.Now < m_turnedAt + QuietTime) return;
        m_turnedAt = Clock.Now;
        Set(!m_isOn, sendCallback: true);
    }

    void SetToggleGroup(SuperToggleGroup? newGroup, bool setMemberValue)
    {
        m_group?.UnregisterToggle(this);
        if (setMemberValue) m_group = newGroup;
        if (newGroup == null || !IsOnScreen) return;
        newGroup.RegisterToggle(this);
        if (m_isOn) newGroup.NotifyToggleOn(this, sendCallback: true);
    }
}
