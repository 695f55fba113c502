/// <summary>Will show all levels, and let new ones fill.</summary>
sealed class PlayerLevelPopup : HxWindow
{
    public void TryLevelUpFlow() { }
}
