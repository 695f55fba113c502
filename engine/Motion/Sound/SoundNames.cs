namespace Engine;

/// <summary>The value names and labels that any sound event uses, and the values that apply to all sounds.</summary>
static class SoundNames
{
    static readonly Dictionary<NameId, HashSet<string>> s_labels = [];
    static readonly Dictionary<NameId, SoundValue> s_values = [];
    static readonly HashSet<(NameId, string?)> s_reported = [];

    public static SoundValue? Find(NameId name) => s_values.TryGetValue(name, out var value) ? value : null;

    public static void Add(NameId name, string[] labels)
    {
        if (!s_labels.TryGetValue(name, out var known)) s_labels[name] = known = [];
        known.UnionWith(labels);
    }

    public static bool Set(SoundValue value)
    {
        // A name that no event has registered is refused with a message, because it is probably misspelt.
        if (!s_labels.TryGetValue(value.Name, out var known) || value.Label != null && known.Count > 0 && !known.Contains(value.Label))
            return Refuse(value.Name, value.Label, "any sound");
        s_values[value.Name] = value;
        return true;
    }

    /// <summary>Reports each unknown name only once, because hooves would repeat it with every step.</summary>
    public static bool Refuse(NameId name, string? label, string sound)
    {
        if (s_reported.Add((name, label)))
            Journal.Write(Severity.Warning, label == null ? $"The value \"{name}\" means nothing to {sound}."
                : $"\"{label}\" as \"{name}\" means nothing to {sound}.");
        return false;
    }

    [AtStart]
    static void Reset()
    {
        s_values.Clear();
        s_reported.Clear();
        foreach (string name in (ReadOnlySpan<string>)["MusicSystem", "AmbienceSystem", "RidingState", "RacingState", "BefriendingProgress",
            "PlayerVelocity", "ConversationMood", "Biomes", "TrailsLevel", "RidePiece", "Height", "Befriending",
            "BondingIntensity"]) Add(name, []);
    }
}
