namespace Quorvik.UI;

/// <summary>Makes sure that exactly one of its toggles is on, or at most one with AllowSwitchOff.</summary>
public sealed class SuperToggleGroup : Component
{
    readonly List<SuperToggle> m_toggles = [];

    public bool AllowSwitchOff { get; set; }
    public IReadOnlyList<SuperToggle> RegisteredToggles => m_toggles;

    public void RegisterToggle(SuperToggle toggle)
    {
        if (!m_toggles.Contains(toggle)) m_toggles.Add(toggle);
    }

    public void UnregisterToggle(SuperToggle toggle) => m_toggles.Remove(toggle);

    /// <summary>Switches all other toggles off.</summary>
    public void NotifyToggleOn(SuperToggle toggle, bool sendCallback)
    {
        if (!m_toggles.Contains(toggle))
            throw new ArgumentException($"Toggle {toggle?.Owner.Name} is not part of ToggleGroup {Owner.Name}");
        for (int i = 0; i < m_toggles.Count; i++)
            if (m_toggles[i] != toggle) m_toggles[i].Set(false, sendCallback);
    }

    public bool AnyTogglesOn()
    {
        foreach (var toggle in m_toggles)
            if (toggle.IsOn) return true;
        return false;
    }

    /// <summary>Switches the first toggle on if one must be on and none is.</summary>
    public void EnsureValidState()
    {
        if (!AllowSwitchOff && m_toggles.Count > 0 && !AnyTogglesOn()) m_toggles[0].Set(true, sendCallback: true);
    }

    public void SetAllTogglesOff(bool sendCallback)
    {
        bool before = AllowSwitchOff;
        AllowSwitchOff = true;
        foreach (var toggle in m_toggles.ToArray()) toggle.Set(false, sendCallback);
        AllowSwitchOff = before;
    }

    protected override void OnStart() => EnsureValidState();
}
