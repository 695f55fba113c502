using Quorvik.UI;

namespace Quorvik.Cheat;

/// <summary>A button of the developer menu that performs an action, switches something on and off, or asks for a value.</summary>
public sealed record Cheat : ICreatesCheatButton
{
    readonly Func<bool>? m_isOn;
    readonly Action<CheatSystemScreen> m_run;

    Cheat(string path, string label, Action<CheatSystemScreen> run, Func<bool>? isOn = null) =>
        (Path, Label, m_run, m_isOn) = (path, label, run, isOn);

    public string Label { get; }
    public string Path { get; }
    public int Priority { get; init; }
    public string ValidatorKey { get; init; } = "";
    public string TintKey { get; init; } = "default";
    /// <summary>Null if it is not a switch.</summary>
    public bool? IsOn => m_isOn?.Invoke();

    public static Cheat Do(string path, string label, Action run) => new(path, label, _ => run());

    public static Cheat Switch(string path, string label, Func<bool> isOn, Action<bool> turn) => new(path, label, _ => turn(!isOn()), isOn);

    /// <summary>Asks for a value, starting with the current one. If submit throws, the message is shown.</summary>
    public static Cheat Ask(string path, string label, Func<string> value, Action<string> submit,
        ContentType type = ContentType.Standard) =>
        new(path, label, menu => menu.Ask(label, value(), submit, type));

    internal void Run(CheatSystemScreen menu) => m_run(menu);
}
