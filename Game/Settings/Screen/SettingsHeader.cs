using Quorvik.UI;

namespace Hx.Settings;

/// <summary>The heading of a group.</summary>
sealed class SettingsHeader : Component
{
    const float Height = 60;

    readonly Box m_title = Ui.Heading(Words.Of(""), TextSize.Heading);

    public static Box Build()
    {
        var header = new SettingsHeader();
        Ui.Place(header.m_title, Align.BottomLeft);
        header.m_title.Transform.Pin = Pin.Fill(new(Gap.Base, Gap.Tight));
        return new("Header", Pin.At(Align.Centre, 400, Height))
        {
            new ScrollGridObject { HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize }, header, header.m_title,
        };
    }

    public void Show(SettingsItem settingsItem) => m_title.Get<LocaliseSmartText>()!.Key = settingsItem.TextKey;
}
