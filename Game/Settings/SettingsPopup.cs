using Quorvik.QualitySettings;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>How loud, how fine, how large, and with which keys.</summary>
sealed class SettingsPopup : HxWindow
{
    /// <summary>The keys take as much room as sound and picture do, and scroll within it.</summary>
    const float Wide = 520, High = 64, KeysHigh = 8.5f * High;

    static readonly (string Text, AudioManager.VCAType Type)[] s_volumes =
    [
        ("settings.audio_music", AudioManager.VCAType.Music), ("settings.audio_sfx", AudioManager.VCAType.SFX),
        ("settings.audio_ambience", AudioManager.VCAType.Ambience), ("settings.audio_ui", AudioManager.VCAType.UI),
    ];

    [Scene("SettingsPopup")]
    static void Build(Scene scene)
    {
        var popup = new SettingsPopup();
        scene.AddPopup(popup, Ui.Popup("settings.title",
        [
            new Box("Halves")
            {
                new Row { Spacing = 2 * Gap.Wide, Alignment = Align.Top },
                Half("Sound and picture",
                [
                    Title("settings.audio_title", "sound"), .. s_volumes.Select(Volume),
                    Title("settings.picture", "window"), Qualities(), Smoothness(), Windows(),
                ]),
                Half("Riding",
                    [Title("settings.keys", "keyboard"), Ui.ScrollColumn(KeysHigh, [.. Keys(), Note("settings.keys.also")])]),
            },
        ],
        [Ui.MainButton(Words.Of("settings.done"), popup.Close, "Done")], Ui.Wide));
    }

    static Box Half(string name, IEnumerable<SceneObject> rows) => new(name)
    {
        new Column { Spacing = Gap.Tight, Alignment = Align.TopLeft },
        rows,
    };

    /// <summary>A finer picture is drawn when the page is closed: nobody waits for each one on the way.</summary>
    protected override Task OnHide(FlowContext context)
    {
        foreach (var group in SettingsManager.Instance.GetAllSettingsItems().Values)
            foreach (var item in group.Values) item.ApplyPendingChange();
        return base.OnHide(context);
    }

    static Box Title(string key, string icon) => new(key)
    {
        new LayoutElement { Preferred = new(Wide, 52) },
        new Row { Spacing = Gap.Tight, Alignment = Align.Left },
        Ui.Icon(icon, 36),
        Ui.Heading(Words.Of(key), TextSize.Heading),
    };

    static Box Note(string key) => new(key)
    {
        new LayoutElement { Preferred = new(Wide, 2 * High) },
        Ui.Text(Words.Of(key), TextSize.Body, Align.Left, Palette.InkSoft),
    };

    static Box Line(string key, SceneObject control) => new(key)
    {
        new LayoutElement { Preferred = new(Wide, High) },
        new Box("Label", Pin.Along(Side.Left, 200)) { Ui.Text(Words.Of(key), TextSize.Label, Align.Left) },
        new Box("Control", Pin.Along(Side.Right, 310)) { control },
    };

    static Box Volume((string Text, AudioManager.VCAType Type) one) =>
        Line(one.Text, Ui.Slider(one.Text, PlayerSettings.GetVolume(one.Type),
            percent => PlayerSettings.SetVolume(one.Type, (int)percent), 0, 100, whole: true));

    static SettingsItem Item(AdvancedConfigType type) => SettingsManager.Instance.GetAllSettingsItems()[SettingsGroupType.Advanced][type];

    static Box Qualities() => Choice("Quality", QualitySettingsManager.Instance.GetPlatformQualitySettings().Count,
        level => $"settings.quality.{level}", Item(AdvancedConfigType.HighQualityGraphics).IntValue,
        Item(AdvancedConfigType.HighQualityGraphics).SetValue);

    static Box Smoothness() => Line(Item(AdvancedConfigType.FPS60).TextKey, new Box("End", Pin.Along(Side.Right, 76))
    {
        Ui.Switch("Smooth", Item(AdvancedConfigType.FPS60).BoolValue, Item(AdvancedConfigType.FPS60).SetValue),
    });

    static Box Windows() => Choice("Window", 2, mode => $"settings.window.{mode}", (int)PlayerSettings.WindowMode,
        mode => PlayerSettings.WindowMode = (WindowMode)mode);

    /// <summary>Buttons side by side, one of them on.</summary>
    static Box Choice(string name, int count, Func<int, string> text, int chosen, Action<int> choose)
    {
        var row = new Box(name)
        {
            new LayoutElement { Preferred = new(Wide, High + Gap.Tight) },
            new Row { Spacing = Gap.Tight, Alignment = Align.Left, Expands = Axis.Width },
            new SuperToggleGroup().As(out var group),
        };
        for (int i = 0; i < count; i++)
        {
            int mine = i;
            row.Add(Ui.Toggle(Words.Of(text(i)), i == chosen, isOn => { if (isOn) choose(mine); }, group));
        }
        return row;
    }

    static IEnumerable<SceneObject> Keys()
    {
        var all = new List<KeyButton>();
        foreach (var (text, action, key) in RidingKeys.All) yield return Line(text, KeyButton.Build(text, action, key, all));
    }
}
