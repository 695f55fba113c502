namespace Quorvik.Localisation;

/// <summary>A text that is put into the player's language when it is shown: its key, and what goes into its places.</summary>
public readonly struct LocalisedValue(string key, params object[]? values)
{
    public string Key => key;
    /// <summary>Null when the text has no places.</summary>
    public object[]? Params => values is { Length: > 0 } ? values : null;
    public bool IsValid() => !string.IsNullOrEmpty(key);

    public override string ToString()
    {
        var manager = LocalisationManager.EditorOrRuntimeInstance;
        return Params is { } parameters ? manager.TranslateWithParameter(key, parameters) : manager.Translate(key);
    }

    public static implicit operator LocalisedValue(string key) => new(key);
    public static implicit operator string(LocalisedValue value) => value.ToString();
}
