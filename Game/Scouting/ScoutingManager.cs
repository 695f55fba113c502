using Quorvik.Core;

/// <summary>Will look after the wild horses that were scouted; remembers where the last ride ended.</summary>
sealed class ScoutingManager : SceneSingleton<ScoutingManager>, ISingletonInitialiser<GameSaveManager>
{
    /// <summary>Null before the first ride.</summary>
    public Vector3? LastPlayerPosition =>
        Session is { } session && session.LastValidPlayerNavMeshPosition != ScoutingSessionModel.Nowhere
            ? session.LastValidPlayerNavMeshPosition : null;
    public Quaternion LastPlayerRotation => Session?.LastPlayerRotation ?? Quaternion.Identity;

    static ScoutingSessionModel? Session => GameSaveManager.CurrentGameState?.ScoutingSession;

    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    /// <summary>Will show new charms to the player.</summary>
    public void MarkUnlockedGachasAsNew(int previousClosetLevel, int newClosetLevel) { }

    /// <summary>Called often while riding: it reaches the disk with the next save.</summary>
    public void UpdatePlayerHorseTransform(Vector3 position, Quaternion rotation)
    {
        if (Session is not { } session) return;
        (session.LastValidPlayerNavMeshPosition, session.LastPlayerRotation) = (position, rotation);
    }

    /// <summary>Will move the horse on the small map.</summary>
    public void UpdateHorseMiniMapPosition(ScoutingSessionModel.ScoutedHorse horse, Vector3 position) { }
}
