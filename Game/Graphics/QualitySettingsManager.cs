using Quorvik.Core;

/// <summary>Draws the game as finely as the player has chosen.</summary>
sealed class QualitySettingsManager : SceneSingleton<QualitySettingsManager>, ISingletonInitialiser
{
    /// <summary>Will tell who has to do with smaller pictures.</summary>
    public bool IsLowMemoryDevice => false;

    public Task<bool> Initialise()
    {
        PlayerSettings.ApplyPicture();
        return Task.FromResult(true);
    }
}
