using Quorvik.UI;

namespace Hx.Settings;

/// <summary>Plays the intro again.</summary>
sealed class SettingsCutsceneLauncher : ASettingsBehaviour
{
    /// <summary>Isn't saved.</summary>
    static bool s_showSubtitles = true;

    readonly Box m_subtitlesToggle = Ui.Switch("Subtitles", s_showSubtitles, OnShowSubtitlesChanged);

    public static Box Build()
    {
        var row = new SettingsCutsceneLauncher();
        row.m_subtitlesToggle.Add(new LayoutElement { Preferred = new(72, 40), Flexible = Vector2.Zero });
        return row.Frame(
            Ui.Text(Words.Of("settings.intro.subtitles"), place: Align.Right), row.m_subtitlesToggle,
            Ui.Button(Words.Of("settings.intro.play"), OnClicked, "IntroCutscene", "play"));
    }

    public override void Show(SettingsItem settingsItem)
    {
        ShowName("sun", "settings.intro");
        m_subtitlesToggle.Get<SuperToggle>()!.SetIsOnWithoutNotify(s_showSubtitles);
    }

    static void OnShowSubtitlesChanged(bool value) => s_showSubtitles = value;
    static void OnClicked() => IntroCutsceneScreen.Launch(s_showSubtitles);

    [AtStart]
    static void Reset() => s_showSubtitles = true;
}
