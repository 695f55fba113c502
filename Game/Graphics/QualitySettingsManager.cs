using Quorvik.Core;

/// <summary>Will keep how finely the game is drawn.</summary>
sealed class QualitySettingsManager : SceneSingleton<QualitySettingsManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
