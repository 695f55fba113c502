/// <summary>Objects that are only active in certain game modes. This game doesn't use it.</summary>
sealed class GameModeToggler(params SceneObject[] gameObjects) : Component
{
    public GameModeFlags ActiveInGameModes { get; init; } = GameModeFlags.Befriending;

    [Flags]
    public enum GameModeFlags { Befriending = 1, TimeTrial = 2, FlagChase = 4, BarrelRacing = 16 }

    /// <summary>Returns false outside a ride.</summary>
    public bool IsActiveIn(GameMode mode) => mode == GameMode.Any || mode != GameMode.None
        && ((int)ActiveInGameModes & 1 << (int)mode - 1) != 0;

    protected override void OnCreate() => GameManager.OnGameplayStart += Refresh;

    void Refresh()
    {
        bool isActive = IsActiveIn(GameManager.GetCurrentGameMode());
        foreach (var thing in gameObjects) thing.Active = isActive;
    }
}
