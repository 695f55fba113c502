using Quorvik.Core.KVS;

/// <summary>What stands for the tags in texts, such as [PLAYER_NAME].</summary>
sealed class StringReplacementsModel : ARecord
{
    [Saved] public RecordMap<string, StringReplacement> Replacements { get; } = [];

    /// <param name="horseID">Of the horse whose name it is.</param>
    public void RegisterStringReplacement(string key, string? value, bool isStringKey, long horseID = HorseModel.NoHorse)
    {
        if (!Replacements.TryGetValue(key, out var replacement)) Replacements[key] = replacement = new();
        (replacement.Value, replacement.IsStringKey, replacement.HorseID) = (value, isStringKey, horseID);
    }

    public sealed class StringReplacement : ARecord
    {
        [Saved("Value")] public string? Value { get; set => Set(ref field, value); }
        /// <summary>The value is the key of a text.</summary>
        [Saved("IsStringKey")] public bool IsStringKey { get; set => Set(ref field, value); }
        /// <summary>Games of earlier versions don't know whose name it is.</summary>
        [Saved("HorseID")] public long HorseID { get; set => Set(ref field, value); } = HorseModel.NoHorse;
    }
}

/// <summary>Whether the player has been asked what they think of the game.</summary>
sealed class RateGameModel : ARecord
{
    [Saved("m_hasShowRateGame")] public bool HasShownRateGame { get; set => Set(ref field, value); }
}
