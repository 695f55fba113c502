using Quorvik.Core;

/// <summary>Will keep the wild horses that were scouted; remembers where the last ride ended.</summary>
sealed class ScoutingManager : SceneSingleton<ScoutingManager>, ISingletonInitialiser<GameSaveManager>
{
    /// <summary>Null before the first ride.</summary>
    public Vector3? LastPlayerPosition { get; private set; }
    public Quaternion LastPlayerRotation { get; private set; } = Quaternion.Identity;

    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public void UpdatePlayerHorseTransform(Vector3 position, Quaternion rotation) => (LastPlayerPosition, LastPlayerRotation) = (position, rotation);
}
