using Quorvik.Localisation;

/// <summary>The gamepad buttons that can be assigned to actions, and the listener for the player's choice.</summary>
static class PadButtons
{
    /// <summary>Always means "back" and can't be assigned.</summary>
    public const string Back = "east";
    const string MapName = "PadButtons";

    public static readonly string[] All =
    [
        "south", "west", "north", "left-shoulder", "right-shoulder", "left-trigger", "right-trigger", "start", "back",
        "left-stick-press", "right-stick-press", "up", "down", "left", "right",
    ];

    static Action<string>? s_pressed;

    /// <summary>Returns the label that most gamepads have on this button.</summary>
    public static string Label(string button) => button switch
    {
        "south" => "A", "east" => "B", "west" => "X", "north" => "Y",
        "left-shoulder" => "LB", "right-shoulder" => "RB", "left-trigger" => "LT", "right-trigger" => "RT",
        "left-stick" => "LS", "right-stick" => "RS", "left-stick-press" => "L3", "right-stick-press" => "R3",
        "" => "",
        _ => LocalisationManager.Instance.Translate($"keys.pad.{button}"),
    };

    /// <summary>
    /// Adds the input actions. Must be called some time before <see cref="Await"/>: a button that is held at that moment would count as
    /// pressed.
    /// </summary>
    public static void Prepare()
    {
        if (Input.Map(MapName) == null) Input.Add(new(MapName, [.. All.Append(Back).Select(Listen)]) { On = false });
    }

    /// <summary>True while the next button press is taken as the player's choice.</summary>
    public static bool IsAwaiting => s_pressed != null;

    /// <summary>Calls the listener with each pressed button; null stops listening.</summary>
    public static void Await(Action<string>? pressed)
    {
        s_pressed = pressed;
        Input.Map(MapName)?.On = pressed != null;
    }

    static InputAction Listen(string button) => new(button, $"pad/{button}") { Performed = () => s_pressed?.Invoke(button) };
}
