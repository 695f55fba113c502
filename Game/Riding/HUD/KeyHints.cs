using Quorvik.UI;

/// <summary>Tells what keys or the gamepad do here, as long as one of them is in hand.</summary>
sealed class KeyHints(SceneObject keys) : Component
{
    /// <summary>Of a plate.</summary>
    public const float Height = 52;

    /// <summary>Up, left, down and right, as they lie on the keyboard.</summary>
    public static readonly int[] Letters = [0, 2, 1, 3];

    /// <summary>Each with the key of what it does.</summary>
    public static SceneObject[] Build(params ReadOnlySpan<(Box Key, string Does)> hints)
    {
        var keys = new Box("Keys", active: false) { new Row { Spacing = Gap.Roomy, Alignment = Align.Centre } };
        foreach (var (key, does) in hints) keys.Add(Hint(key, does));
        return [keys, new Box("Device") { new LayoutElement { LeaveOut = true }, new KeyHints(keys) }];
    }

    /// <summary>On a plate of its own, over a view.</summary>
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
