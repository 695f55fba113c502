/// <summary>
/// A link into the game: "quorvik-hx://trigger?StablesScreen&amp;horseID=42". It names a screen and may pass arguments to it. Values are
/// not escaped, so they can't contain an ampersand.
/// </summary>
sealed record DeepLink(string Trigger, IReadOnlyDictionary<string, string> Arguments)
{
    const string Prefix = "quorvik-hx://trigger?";

    /// <summary>Returns null when the text is no link of this game.</summary>
    public static DeepLink? Read(string url)
    {
        if (!url.StartsWith(Prefix, StringComparison.OrdinalIgnoreCase)) return null;
        string[] parts = url[Prefix.Length..].Split('?')[0].Split('&');
        var arguments = new Dictionary<string, string>();
        foreach (string part in parts.AsSpan(1))
            if (part.IndexOf('=') is > 0 and var equals) arguments[part[..equals]] = part[(equals + 1)..];
        return parts[0].Length == 0 ? null : new(parts[0], arguments);
    }

    public static string Write(string screen, params ReadOnlySpan<(string Key, string Value)> pairs)
    {
        string url = Prefix + screen;
        foreach (var (key, value) in pairs) url += $"&{key}={value}";
        return url;
    }
}
