using Quorvik.Localisation;

/// <summary>The buttons of a gamepad that can be given a use, and how to ask for one.</summary>
static class PadButtons
{
    /// <summary>The east one always leads back.</summary>
    public const string Back = "east";
    const string MapName = "PadButtons";

    public static readonly string[] All =
    [
        "south", "west", "north", "left-shoulder", "right-shoulder", "left-trigger", "right-trigger", "start", "back",
        "left-stick-press", "right-stick-press", "up", "down", "left", "right",
    ];

    static Action<string>? s_pressed;

    /// <summary>As it is printed on most.</summary>
    public static string Label(string button) => button switch
    {
        "south" => "A", "east" => "B", "west" => "X", "north" => "Y",
        "left-shoulder" => "LB", "right-shoulder" => "RB", "left-trigger" => "LT", "right-trigger" => "RT",
        "left-stick" => "LS", "right-stick" => "RS", "left-stick-press" => "L3", "right-stick-press" => "R3",
        "" => "",
        _ => LocalisationManager.Instance.Translate($"keys.pad.{button}"),
    };

    /// <summary>Some time before the first question, or a button that is down already would count.</summary>
    public static void Prepare()
    {
        if (Input.Map(MapName) == null) Input.Add(new(MapName, [.. All.Append(Back).Select(Listen)]) { On = false });
    }

    /// <summary>The next press is an answer, and does nothing else.</summary>
    public static bool IsAwaiting => s_pressed != null;

    /// <summary>Tells the next press; null for no more.</summary>
    public static void Await(Action<string>? pressed)
    {
        s_pressed = pressed;
        Input.Map(MapName)?.On = pressed != null;
    }

    static InputAction Listen(string button) => new(button, $"pad/{button}") { Performed = () => s_pressed?.Invoke(button) };
}
