/// <summary>What the level asks of the riding HUD.</summary>
interface IGameHUD
{
    void ShowHUD(bool show);
    void ToggleHudForGameMode(GameMode mode);
}
