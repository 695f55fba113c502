using Quorvik.UI;

/// <summary>The heading of a chapter. Pressing it shows or hides its missions; a locked chapter shows its requirement.</summary>
sealed class StoryHubMissionScrollEntryChapterUI : ScrollGridObject
{
    const float Height = 92, SignSize = 32;

    readonly LocaliseSmartText m_chapterNumText, m_lockedChapterNum, m_title, m_unlocksAtText;
    readonly SceneObject m_lockedUI, m_comingSoonUI, m_expandUI, m_collapseUI;
    readonly HxButton m_button;
    StoryHubScreen m_storyHubScreen = null!;
    int m_chapterNum = -1;

    StoryHubMissionScrollEntryChapterUI()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Quiet, Clicked = OnClick };
        m_chapterNumText = Line(Ui.Label(Words.Of(""), TextSize.Small, Align.Left, Palette.Lake));
        m_lockedChapterNum = Line(Ui.Label(Words.Of(""), TextSize.Small, Align.Left, Palette.InkSoft));
        m_title = Line(Ui.Heading(Words.Of(""), TextSize.Heading));
        m_unlocksAtText = Line(Ui.Text(Words.Of(""), TextSize.Small, Align.Left, Palette.InkSoft));
        m_comingSoonUI = Ui.Text(Words.Of("story.hub.coming_soon"), TextSize.Small, Align.Left, Palette.InkSoft);
        m_lockedUI = Sign("lock", Palette.InkSoft);
        m_expandUI = Sign("arrow-right", Palette.Leather);
        m_collapseUI = Sign("arrow-down", Palette.Leather);
    }

    public static SceneObject Build()
    {
        var row = new StoryHubMissionScrollEntryChapterUI();
        return new Box("Chapter", Pin.At(Align.Centre, 460, Height))
        {
            row, row.m_button, new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Left },
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Alignment = Align.Left, Expands = Axis.Width },
                row.m_chapterNumText.Owner, row.m_lockedChapterNum.Owner, row.m_title.Owner, row.m_unlocksAtText.Owner, row.m_comingSoonUI,
            },
            row.m_lockedUI, row.m_expandUI, row.m_collapseUI,
        };
    }

    public void Init(StoryHubScreen screen, StoryHubMissionScrollGrid.ScrollEntry entry)
    {
        (m_storyHubScreen, m_chapterNum) = (screen, entry.ChapterNum);
        Owner.Name = $"Chapter {m_chapterNum}";
        bool isThere = entry.StoryMission != null, isUnlocked = isThere && StoryManager.Instance.IsMissionUnlocked(entry.StoryMission);
        foreach (var number in (ReadOnlySpan<LocaliseSmartText>)[m_chapterNumText, m_lockedChapterNum])
            number.SetText(Words.Of("main_hub.mission_ui.chapter", Utils.GetNumberString(m_chapterNum)));
        m_chapterNumText.Owner.Active = m_button.Interactable = isUnlocked;
        m_lockedChapterNum.Owner.Active = !isUnlocked;
        m_title.Owner.Active = isUnlocked;
        if (isUnlocked) m_title.Key = $"chapter.{entry.StoryMission!.Storyline}.{m_chapterNum}";
        m_comingSoonUI.Active = !isThere;
        m_lockedUI.Active = m_unlocksAtText.Owner.Active = isThere && !isUnlocked;
        if (m_lockedUI.Active)
            m_unlocksAtText.SetText(Words.Of("story.hub.unlocks_at", Utils.GetNumberString(entry.StoryMission!.MinPlayerLevel)));
        m_expandUI.Active = isUnlocked && !entry.Expanded;
        m_collapseUI.Active = isUnlocked && entry.Expanded;
    }

    void OnClick() => m_storyHubScreen.ChapterOnClick(m_chapterNum);

    static LocaliseSmartText Line(Box text)
    {
        Ui.Place(text, Align.Left);
        return text.Get<LocaliseSmartText>()!;
    }

    static Box Sign(string icon, Colour colour) => new(icon)
    {
        new LayoutElement { Min = new(SignSize), Preferred = new(SignSize) }, Skin.Picture(Skin.LineIcon(icon), colour),
        new MirrorForRtl(),
    };
}
