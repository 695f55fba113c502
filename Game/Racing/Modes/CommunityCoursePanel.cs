using Quorvik.Tutorial;

/// <summary>Shows the weekly event on the screen of a course: its tags, the expected points, and a button for selecting tack.</summary>
sealed class CommunityCoursePanel
{
    readonly CommunityBonusPointsCard m_pointsCard;
    readonly CommunityBonusTagScrollGridUI m_tags;
    readonly Box m_dressUpObjects;

    public CommunityCoursePanel(Action openCloset)
    {
        var tack = Ui.IconButton("saddle", openCloset, "Tack");
        tack.Add(new TutorialTarget("CommunityCourse.Tack"));
        m_dressUpObjects = new("Dress")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, CommunityBonusTagScrollGridUI.Build(out m_tags), tack,
        };
        var points = CommunityBonusPointsCard.Build(out m_pointsCard);
        Panel = new("Event", active: false)
        {
            Skin.Surface("well"), new Row { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Centre },
            CommunityBonusColorSwitcher.Emblem(96, out var colours),
            new Box("About") { new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width }, points, m_dressUpObjects },
        };
        m_pointsCard.Colours = colours;
    }

    /// <summary>Only visible during an event or a tutorial about tack.</summary>
    public Box Panel { get; }

    /// <param name="horse">The horse with the tack for the race.</param>
    public void Show(GameMode mode, INPCCommunityModel model, TagListDef? tagList, PlayerHorseModel? horse)
    {
        bool hasEvent = NPCCommunityManager.Instance.GetStyleEvent(mode) != null;
        Panel.Active = hasEvent || tagList != null;
        m_pointsCard.Owner.Active = hasEvent;
        m_pointsCard.Show(mode, tagList, horse);
        m_dressUpObjects.Active = tagList != null && !model.RewardsClaimed;
        m_tags.SetHorseOverride(horse);
        m_tags.Init(TagManager.GetTags(tagList?.TagIDs ?? []));
    }

    public void Hide() => m_pointsCard.Hide();
}
