using Quorvik.UI;

/// <summary>Layout: the question, the places for the digits, and the keys to type them.</summary>
partial class AgeCognitiveGatePopup
{
    const float PlaceWidth = 84, PlaceHeight = 100, KeyWidth = 116, KeyHeight = 84, PadWidth = 3 * KeyWidth + 2 * Gap.Tight,
        PadHeight = 4 * KeyHeight + 3 * Gap.Base, SideWidth = 560;

    static readonly InputMap s_digits = new(nameof(AgeCognitiveGatePopup), [.. Enumerable.Range(0, 10).Select(static digit =>
        new InputAction($"{digit}", $"key/D{digit}", $"key/Pad{digit}") { Performed = () => Current?.NumberButtonPressed(digit) })])
    {
        On = false,
    };

    readonly List<ASmartText> m_places = [];
    ASmartText m_puzzleQuestion = null!;
    SceneObject m_inputBlocker = null!, m_retryPopup = null!, m_failurePopup = null!;
    CanvasGroup m_keypad = null!;

    [Scene("AgeCognitiveGatePopup")]
    static void Build(Scene scene)
    {
        var popup = new AgeCognitiveGatePopup();
        scene.AddPopup(popup, Ui.Popup("age_gate.title",
            [new Box("Halves") { new Row { Spacing = Gap.Wide, Alignment = Align.Centre }, popup.Question(), popup.Pad() }],
            [Ui.Button(Words.Of("core.cancel"), popup.Close, "Cancel")], SideWidth + PadWidth + 4 * Gap.Wide));
    }

    Box Question()
    {
        var words = Ui.Heading("", TextSize.Display, Palette.Leather);
        m_puzzleQuestion = words.Get<ASmartText>()!;
        return new("Question")
        {
            new LayoutElement { Preferred = new(SideWidth, -1) },
            new Column { Spacing = Gap.Roomy, Alignment = Align.Centre, Expands = Axis.Width },
            new Box("Grown-up") { new Column { Alignment = Align.Centre }, Ui.Portrait("friends", 110, "linen") },
            Ui.Text(Words.Of("age_gate.text"), TextSize.Heading),
            words,
            new Box("Places")
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Centre, KeepsSides = true }, Enumerable.Range(0, 4).Select(_ => Place()),
            },
        };
    }

    Box Place()
    {
        var digit = Ui.Heading("", TextSize.Display);
        m_places.Add(digit.Get<ASmartText>()!);
        return new("Place")
        {
            new LayoutElement { Preferred = new(PlaceWidth, PlaceHeight) },
            new Column { Alignment = Align.Centre }, Skin.Surface("field"), digit,
        };
    }

    /// <summary>Messages replace the number keys: nothing can be typed while one is shown.</summary>
    Box Pad() => new("Pad")
    {
        new LayoutElement { Preferred = new(PadWidth, PadHeight) },
        new Box("Keys")
        {
            new CanvasGroup().As(out m_keypad),
            new Column { Spacing = Gap.Tight, Alignment = Align.Centre },
            Keys(1, 2, 3), Keys(4, 5, 6), Keys(7, 8, 9), Keys(0),
        },
        new Box("Blocker", active: false) { new Image { Colour = Colour.Clear } }.As(out m_inputBlocker),
        Message("Retry", "age_gate.retry", Ui.MainButton(Words.Of("button.retry"), ClosePopups, "Retry")).As(out m_retryPopup),
        Message("Failure", "age_gate.failure", Ui.MainButton(Words.Of("core.back"), Close, "Back")).As(out m_failurePopup),
    };

    Box Keys(params IEnumerable<int> digits) => new("Keys")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Centre, KeepsSides = true }, digits.Select(Key),
    };

    Box Key(int digit)
    {
        var key = Ui.Button($"<s=1.5>{digit}</s>", () => NumberButtonPressed(digit), $"{digit}");
        key.Get<LayoutElement>()!.Min = key.Get<LayoutElement>()!.Preferred = new(KeyWidth, KeyHeight);
        return key;
    }

    static Box Message(string name, string key, Box button) => new(name, active: false)
    {
        Skin.Surface("card"),
        new Column { Padding = Gap.Roomy, Spacing = Gap.Roomy, Alignment = Align.Centre },
        Ui.Text(Words.Of(key), TextSize.Heading), button,
    };

    [AtStart]
    static void Reset() => Input.Add(s_digits);
}
