namespace Quorvik.Localisation;

/// <summary>A text that is translated when it is shown: its key and its parameters.</summary>
public readonly struct LocalisedValue(string key, params object[]? values)
{
    public string Key => key;
    /// <summary>Null if the text has no parameters.</summary>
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
