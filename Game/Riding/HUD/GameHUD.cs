/// <summary>All that the player sees while he rides; other features hang their displays into it.</summary>
sealed class GameHUD : Component, IGameHUD
{
    public required SceneObject Hud { get; init; }
    public required GameControlsHUD ControlsHUD { get; init; }
    public required StaminaTerrainUI StaminaTerrainUI { get; init; }
    public required RideHints Hints { get; init; }

    public void SetCurrentPlayerHorse(GameHorseController horse, PlayerGameHorseController controller)
    {
        ControlsHUD.SetCurrentPlayerHorse(horse, controller);
        StaminaTerrainUI.SetCurrentPlayerHorse(horse);
        Hints.SetHorse(horse, GameplaySystemsManager.GetSystem<GameManager>()?.CurrentHorse?.HorseName ?? "");
    }

    public void ShowHUD(bool show) => Hud.Active = show;

    /// <summary>What belongs to one kind of ride listens to it by itself.</summary>
    public void ToggleHudForGameMode(GameMode mode) { }

    protected override void OnCreate()
    {
        if (GameContext.Instance.Gameplay is { } gameplay) gameplay.HUD = this;
    }

    protected override void OnDestroy()
    {
        if (GameContext.Exists && GameContext.Instance.Gameplay is { } gameplay && gameplay.HUD == this) gameplay.HUD = null;
    }
}
