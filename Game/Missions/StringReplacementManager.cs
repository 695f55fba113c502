using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Puts names into texts: `[PLAYER_NAME]` stands for what the player is called now.</summary>
sealed class StringReplacementManager : SimpleSingleton<StringReplacementManager>, ISingletonInitialiser
{
    public static StringReplacementsModel Replacements => GameState.Instance.StringReplacements;

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise StringReplacementManager finished");
        return Task.FromResult(true);
    }

    /// <summary>From now on the value stands for the key in texts; it is saved.</summary>
    public void RegisterStringReplacement(string key, string value, bool isStringKey)
    {
        Log.Info(LogID.CONVERSATIONS, "Registering string replacement. Key: '{0}', Value: {1}, IsStringKey: {2}", key, value, isStringKey);
        Replacements.RegisterStringReplacement(key, value, isStringKey);
    }

    /// <summary>Whoever speaks of the horse uses her new name.</summary>
    public void RenameHorse(string before, string name)
    {
        foreach (string tag in (ReadOnlySpan<string>)[PlayerHorseManager.LastHorseTag,
            PlayerTaskRescueHorseWithTagsObjective.LAST_RESCUE_OBJECTIVE_HORSE])
            if (Replacements.Replacements.GetValueOrDefault(tag)?.Value == before) RegisterStringReplacement(tag, name, isStringKey: false);
    }

    /// <summary>All names as they are now, in place of those that the text had.</summary>
    public void AddReplacementsToLocaliseText(LocaliseTextBase text)
    {
        text.ClearReplacements();
        foreach (var (tag, replacement) in Replacements.Replacements)
            if (replacement.IsStringKey) text.AddReplacement(tag, replacement.Value ?? "", localiseValue: true);
            else text.AddName(tag, replacement.Value ?? "");
    }
}
