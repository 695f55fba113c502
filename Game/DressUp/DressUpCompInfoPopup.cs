/// <summary>Explains how the score is calculated.</summary>
sealed class DressUpCompInfoPopup : HxWindow
{
    [Scene("DressUpCompInfoPopup")]
    static void Build(Scene scene)
    {
        var popup = new DressUpCompInfoPopup();
        var stars = StarGroupUI.Build(out var group, 64);
        popup.m_stars = group;
        scene.AddPopup(popup, Ui.Popup(Words.Of("dress_up.info.title"),
        [
            Ui.Text(Words.Of("dress_up.info.opening")), stars,
            Rule("rosette", "dress_up.info.tags"), Rule("hanger", "dress_up.info.full"), Rule("gem", "dress_up.info.rarity"),
            Rule("sparkle", "dress_up.info.beyond"), Ui.Text(Words.Of("dress_up.info.closing"), colour: Palette.InkSoft),
        ],
        [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")], Ui.Wide));
    }

    StarGroupUI m_stars = null!;

    protected override async Task OnShow(Quorvik.TreeFlowManager.FlowContext context)
    {
        await base.OnShow(context);
        m_stars.Show(DressUpCompManager.TARGET_STAR_INCREMENT_COUNT, animate: false);
    }

    static Box Rule(string icon, string text)
    {
        var words = Ui.Text(Words.Of(text), place: Align.Left);
        words.Add(new LayoutElement { Flexible = new(1, -1) });
        return new(icon)
        {
            new LayoutElement { Min = new(1080, -1) }, new Row { Spacing = Gap.Base, Alignment = Align.Left }, Ui.Icon(icon, 56), words,
        };
    }
}
