using SDL;

namespace Engine;

/// <summary>Maps the device numbers of keys and gamepad buttons to their names.</summary>
static class KeyNames
{
    static readonly Dictionary<Key, SDL_Scancode> s_codes = [];

    /// <summary>Keys are named by their place on an English keyboard, whatever is printed on them.</summary>
    public static NameId[] ByScancode()
    {
        var names = new NameId[(int)SDL_Scancode.SDL_SCANCODE_COUNT];
        Array.Fill(names, "key/None");
        foreach (var code in Enum.GetValues<SDL_Scancode>())
            if ((int)code < names.Length && Key(code.ToString()["SDL_SCANCODE_".Length..]) is var key && key != Engine.Key.None)
                names[(int)code] = $"key/{key}";
        return names;
    }

    /// <summary>The label of a key on the player's keyboard layout: on a German keyboard Key.Y is labelled "Z".</summary>
    public static string Printed(Key key)
    {
        if (s_codes.Count == 0)
            foreach (var one in Enum.GetValues<SDL_Scancode>())
                s_codes.TryAdd(Key(one.ToString()["SDL_SCANCODE_".Length..]), one);
        if (key == Engine.Key.None || !s_codes.TryGetValue(key, out var code)) return "";
        string? name = SDL3.SDL_GetKeyName(SDL3.SDL_GetKeyFromScancode(code, SDL_Keymod.SDL_KMOD_NONE, true));
        return string.IsNullOrEmpty(name) ? key.ToString() : name;
    }

    public static NameId[] ByPadButton()
    {
        var names = new NameId[(int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT];
        Array.Fill(names, "pad/none");
        foreach (var button in Enum.GetValues<SDL_GamepadButton>())
            if ((int)button >= 0 && (int)button < names.Length)
                names[(int)button] = "pad/" + Pad(button.ToString()["SDL_GAMEPAD_BUTTON_".Length..].ToLowerInvariant());
        return names;
    }

    static string Pad(string button) => button switch
    {
        "left_stick" or "right_stick" => button.Replace('_', '-') + "-press",
        _ when button.StartsWith("dpad_") => button["dpad_".Length..],
        _ => button.Replace('_', '-'),
    };

    static Key Key(string code) => code switch
    {
        [>= '0' and <= '9'] => Engine.Key.D0 + (code[0] - '0'),
        "LEFTBRACKET" => Engine.Key.LeftBracket,
        "RIGHTBRACKET" => Engine.Key.RightBracket,
        "APOSTROPHE" => Engine.Key.Quote,
        "NONUSBACKSLASH" => Engine.Key.Extra,
        "PRINTSCREEN" => Engine.Key.Print,
        "APPLICATION" => Engine.Key.Menu,
        "LSHIFT" => Engine.Key.Shift,
        "RSHIFT" => Engine.Key.RightShift,
        "LCTRL" => Engine.Key.Control,
        "RCTRL" => Engine.Key.RightControl,
        "LALT" => Engine.Key.Alt,
        "RALT" => Engine.Key.RightAlt,
        "LGUI" => Engine.Key.Command,
        "RGUI" => Engine.Key.RightCommand,
        "MENU" => Engine.Key.None,
        "KP_PLUS" => Engine.Key.PadPlus,
        "KP_MINUS" => Engine.Key.PadMinus,
        "KP_MULTIPLY" => Engine.Key.PadTimes,
        "KP_DIVIDE" => Engine.Key.PadDivide,
        "KP_PERIOD" => Engine.Key.PadPoint,
        "KP_ENTER" => Engine.Key.PadEnter,
        ['K', 'P', '_', >= '0' and <= '9'] => Engine.Key.Pad0 + (code[3] - '0'),
        _ => Enum.TryParse<Key>(code, ignoreCase: true, out var key) ? key : Engine.Key.None,
    };
}
