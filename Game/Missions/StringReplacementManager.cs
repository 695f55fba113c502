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

    /// <summary>The tag stands for the name of this horse, whatever it will be called.</summary>
    public void RegisterHorse(string tag, HorseModel horse) =>
        Replacements.RegisterStringReplacement(tag, horse.HorseName, isStringKey: false, horse.ID);

    /// <summary>People who speak of the horse use its new name. Another horse with the old name keeps it.</summary>
    public void RenameHorse(HorseModel horse, string name)
    {
        foreach (string tag in (ReadOnlySpan<string>)[PlayerHorseManager.LastHorseTag,
            PlayerTaskRescueHorseWithTagsObjective.LAST_RESCUE_OBJECTIVE_HORSE])
        {
            if (Replacements.Replacements.GetValueOrDefault(tag) is not { } known) continue;
            bool isMeant = known.HorseID == HorseModel.NoHorse ? known.Value == horse.HorseName : known.HorseID == horse.ID;
            if (isMeant) Replacements.RegisterStringReplacement(tag, name, isStringKey: false, horse.ID);
        }
    }

    /// <summary>All names as they are now, in place of those that the text had.</summary>
    public void AddReplacementsToLocaliseText(LocaliseTextBase text)
    {
        text.ClearReplacements();
        foreach (var (tag, replacement) in Replacements.Replacements)
            if (replacement.IsStringKey) text.AddReplacement(tag, replacement.Value ?? "", localiseValue: true);
            else text.AddName(tag, PlayerHorseManager.HorseCollection.GetHorse(replacement.HorseID)?.HorseName ?? replacement.Value ?? "");
    }
}
