/// <summary>What the systems of the ride need from the HUD.</summary>
interface IGameHUD
{
    void ShowHUD(bool show);
    void ToggleHudForGameMode(GameMode mode);
}
