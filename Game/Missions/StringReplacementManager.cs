using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Will put names into texts.</summary>
sealed class StringReplacementManager : SimpleSingleton<StringReplacementManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>From now on the value stands for the key in texts; it is saved.</summary>
    public void RegisterStringReplacement(string key, string value, bool isStringKey)
    {
        Log.Info(LogID.CONVERSATIONS, "Registering string replacement. Key: '{0}', Value: {1}, IsStringKey: {2}", key, value, isStringKey);
        GameState.Instance.StringReplacements.RegisterStringReplacement(key, value, isStringKey);
    }
}
