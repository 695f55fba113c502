using Quorvik.Core;

/// <summary>Draws the game as finely as the player has chosen.</summary>
sealed class QualitySettingsManager : SceneSingleton<QualitySettingsManager>, ISingletonInitialiser
{
    public Task<bool> Initialise()
    {
        PlayerSettings.ApplyPicture();
        return Task.FromResult(true);
    }
}
