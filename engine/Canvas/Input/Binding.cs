namespace Engine;

/// <summary>One binding of an input action, parsed from text such as "key/Control+key/S" or "key/A:key/D".</summary>
sealed class Binding
{
    readonly Control[][] m_parts;

    Binding(Control[][] parts) => m_parts = parts;

    /// <summary>Null, with a line in the journal, when the text can't be parsed.</summary>
    public static Binding? Read(string text)
    {
        string full = text switch
        {
            "pad/dpad" => "pad/up:pad/down:pad/left:pad/right",
            "pad/select" => "pad/back",
            _ => text,
        };
        string[] parts = full.Split(':');
        if (parts.Length is 1 or 2 or 4 && parts.All(part => part.Split('+').All(IsControl)))
            return new([.. parts.Select(part => part.Split('+').Select(name => Controls.Get(name)).ToArray())]);
        Journal.Write(Severity.Warning, $"No control is called \"{text}\".");
        return null;
    }

    public Vector2 Value => m_parts.Length switch
    {
        1 => Part(0),
        2 => new(Part(1).X - Part(0).X, 0),
        _ => Round(new(Part(3).X - Part(2).X, Part(0).X - Part(1).X)),
    };

    Vector2 Part(int number)
    {
        var controls = m_parts[number];
        for (int i = 0; i < controls.Length - 1; i++)
            if (!controls[i].IsHeld) return Vector2.Zero;
        return controls[^1].ForActions;
    }

    /// <summary>Two keys pressed at once (a diagonal) must not exceed the length of 1 that a stick can reach.</summary>
    static Vector2 Round(Vector2 stick) => stick.LengthSquared() > 1 ? Vector2.Normalize(stick) : stick;

    static bool IsControl(string name) => name.Split('/') switch
    {
        ["key", var key] => Enum.TryParse<Key>(key, out var known) && known.ToString() == key && known != Key.None,
        ["mouse" or "pad" or "virtual" or "touch", { Length: > 0 }] => true,
        _ => false,
    };
}
