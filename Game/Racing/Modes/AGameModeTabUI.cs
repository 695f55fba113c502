using Quorvik.UI;

/// <summary>One rank on the bar above all courses.</summary>
abstract class AGameModeTabUI : Component
{
    Action<int>? m_onSelected;

    public required HxToggle Button { get; init; }
    public required SceneObject LockedObjects { get; init; }
    public int TabIdentifier { get; private set; }

    public void Initialise(int tabIdentifier, Action<int> onSelected)
    {
        (TabIdentifier, m_onSelected) = (tabIdentifier, onSelected);
        Initialise(tabIdentifier);
        Button.SetContent(GetBadge());
    }

    public void SetSelected(bool selected)
    {
        if (Button.IsOn != selected) Button.SetIsOnWithoutNotify(selected);
        LockedObjects.Active = IsTabLocked();
        Button.SetContent(GetBadge());
    }

    public void OnPress() => m_onSelected?.Invoke(TabIdentifier);

    protected virtual BadgeContent GetBadge() => BadgeContent.ClearBadge();
    protected abstract void Initialise(int tabIdentifier);
    protected abstract bool IsTabLocked();
}
