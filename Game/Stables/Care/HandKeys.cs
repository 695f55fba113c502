using Quorvik.UI;

/// <summary>Tells who plays with keys or a pad how to move the hand, and how to press it down.</summary>
sealed class HandKeys(SceneObject keys) : Component
{
    public static SceneObject[] Build()
    {
        var keys = new Box("Keys", active: false)
        {
            new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
            Hint("move", KeyHint.Build(Letters, static () => "LS")),
            Hint("hold", KeyHint.Build(HxInputAction.CarePress)),
        };
        return [keys, new("Device") { new HandKeys(keys) }];
    }

    protected override void OnUpdate() => keys.Active = Input.LastDevice is DeviceKind.Keyboard or DeviceKind.Pad;

    /// <summary>Up, left, down and right, as they lie on the keyboard.</summary>
    static string Letters() =>
        string.Join(' ', new[] { 0, 2, 1, 3 }.Select(static key => RidingKeys.NameOf(HxInputAction.CareHand, key)));

    static Box Hint(string name, SceneObject key) => new(name)
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Left }, key, Ui.Label(Words.Of($"rehab.keys.{name}"), colour: Palette.Cream),
    };
}
