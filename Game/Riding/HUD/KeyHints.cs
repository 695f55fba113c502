/// <summary>Shows the available keys or gamepad buttons while such a device is in use.</summary>
sealed class KeyHints(SceneObject keys) : Component
{
    /// <summary>The height of a label.</summary>
    public const float Height = 52;

    /// <summary>The order up, left, down, right, as the keys are placed on the keyboard.</summary>
    public static readonly int[] Letters = [0, 2, 1, 3];

    /// <summary>Builds pairs of a key and its action.</summary>
    public static SceneObject[] Build(params ReadOnlySpan<(Box Key, string Does)> hints)
    {
        var keys = new Box("Keys", active: false) { new Row { Spacing = Gap.Roomy, Alignment = Align.Centre } };
        foreach (var (key, does) in hints) keys.Add(Hint(key, does));
        return [keys, new Box("Device") { new LayoutElement { LeaveOut = true }, new KeyHints(keys) }];
    }

    /// <summary>With a background of its own, for use over a view.</summary>
    public static Box Plate(Pin pin, params ReadOnlySpan<(Box Key, string Does)> hints)
    {
        var parts = Build(hints);
        parts[0].Add(Skin.Surface("chip"));
        parts[0].Get<Row>()!.Padding = new(Gap.Base, Gap.Hair);
        return new("Hints", pin)
        {
            new LayoutElement { LeaveOut = true }, new CanvasGroup { TakesPointers = false }, new SizeFitter { Fits = Axis.Width },
            new Row { Alignment = Align.Centre }, parts,
        };
    }

    protected override void OnUpdate() => keys.Active = Input.LastDevice is DeviceKind.Keyboard or DeviceKind.Pad;

    static Box Hint(SceneObject key, string does) => new("Hint")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Left }, key, Ui.Label(Words.Of(does), colour: Palette.Cream),
    };
}
