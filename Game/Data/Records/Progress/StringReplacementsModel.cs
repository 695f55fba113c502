using Quorvik.Core.KVS;

/// <summary>Values for placeholders in texts, such as [PLAYER_NAME].</summary>
sealed class StringReplacementsModel : ARecord
{
    [Saved] public RecordMap<string, StringReplacement> Replacements { get; } = [];

    /// <param name="horseID">The horse whose name the value is, if any.</param>
    public void RegisterStringReplacement(string key, string? value, bool isStringKey, long horseID = HorseModel.NoHorse)
    {
        if (!Replacements.TryGetValue(key, out var replacement)) Replacements[key] = replacement = new();
        (replacement.Value, replacement.IsStringKey, replacement.HorseID) = (value, isStringKey, horseID);
    }

    public sealed class StringReplacement : ARecord
    {
        [Saved("Value")] public string? Value { get; set => Set(ref field, value); }
        /// <summary>Whether the value is a text key.</summary>
        [Saved("IsStringKey")] public bool IsStringKey { get; set => Set(ref field, value); }
        /// <summary>NoHorse in saved games from older versions, and for values that aren't names of horses.</summary>
        [Saved("HorseID")] public long HorseID { get; set => Set(ref field, value); } = HorseModel.NoHorse;
    }
}

/// <summary>Whether the player was asked to rate the game.</summary>
sealed class RateGameModel : ARecord
{
    [Saved("m_hasShowRateGame")] public bool HasShownRateGame { get; set => Set(ref field, value); }
}
