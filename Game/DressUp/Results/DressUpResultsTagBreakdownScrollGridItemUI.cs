using Quorvik.Core.Logging;
using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>A tag with the matching cosmetics, or with the horse when the tag describes its look.</summary>
sealed class DressUpResultsTagBreakdownScrollGridItemUI : ScrollGridObject
{
    public const float Height = 150;
    const float PictureSize = 110, SmallSize = 62, TagWidth = 240;
    /// <summary>More than this many are shown in two rows.</summary>
    const int MostInRow = 5;

    readonly TagUI m_tagUI;
    readonly Box m_cosmeticTagUI, m_horseTagUI, m_cosmeticItemsUIParent = new("Pieces")
    {
        new Column { Spacing = Gap.Hair, Alignment = Align.Left },
    };
    readonly Box m_cosmeticNoMatchesText = Ui.Text(Words.Of("dress_up.results_breakdown.no_cosmetic_matches"), colour: Palette.InkSoft),
        m_cosmeticMatchCountText = Ui.Text(Words.Of("dress_up.results_breakdown.one_cosmetic_item_matched"), TextSize.Small),
        m_horseHasTagUI, m_horseDoesNotHaveTagUI = Ui.Text(Words.Of("dress_up.results_breakdown.horse_doesnt_match"),
            colour: Palette.InkSoft);
    readonly HorseModelComposite m_horseComposite = new();

    DressUpResultsTagBreakdownScrollGridItemUI()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        Tag = TagUI.Build(out m_tagUI);
        m_cosmeticTagUI = new("Worn")
        {
            new Row { Spacing = Gap.Base, Alignment = Align.Left }, m_cosmeticItemsUIParent, m_cosmeticMatchCountText,
            m_cosmeticNoMatchesText,
        };
        m_horseHasTagUI = new("Has it")
        {
            new Row { Spacing = Gap.Base, Alignment = Align.Left }, m_horseComposite,
            new Box("Horse")
            {
                new LayoutElement { Min = new(PictureSize), Preferred = new(PictureSize) }, Skin.Surface("disc", "linen"),
                new Box("Face", Pin.Fill(4)) { new HorsePortraitUI { PortraitType = HorsePortraitType.Head }, HorsePicture.Bust() },
            },
            Ui.Text(Words.Of("dress_up.results_breakdown.horse_matches"), TextSize.Small),
        };
        m_horseTagUI = new("Of the horse") { new Row { Alignment = Align.Left }, m_horseHasTagUI, m_horseDoesNotHaveTagUI };
    }

    Box Tag { get; }

    public static SceneObject Build()
    {
        var item = new DressUpResultsTagBreakdownScrollGridItemUI();
        return new Box("Tag row", Pin.At(Align.Centre, Ui.Wide, Height))
        {
            item, Skin.Surface("row"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left },
            new Box("Tag") { new LayoutElement { Min = new(TagWidth, -1) }, new Row { Alignment = Align.Left }, item.Tag },
            item.m_cosmeticTagUI, item.m_horseTagUI,
        };
    }

    public void Init(string tagString, DressUpCompsModel.SubmittedDressUpComp submittedComp, PlayerHorseModel? horse)
    {
        if (BalancingManager.Get<TagTable>().Get(tagString) is not { } tag) return;
        m_tagUI.Init(tag, useStoryObjectiveColours: false, RequiredAction.Undefined);
        bool isOfHorse = TagManager.IsHorseVisualTag(tagString);
        (m_horseTagUI.Active, m_cosmeticTagUI.Active) = (isOfHorse, !isOfHorse);
        if (isOfHorse) ShowHorse(tagString, horse);
        else ShowCosmetics(DressUpCompManager.Instance.GetMatchingCosmetics(tagString, submittedComp));
    }

    /// <summary>Null when the entry has no horse.</summary>
    void ShowHorse(string tag, PlayerHorseModel? horse)
    {
        bool hasTag = horse != null && TagManager.TagListHasMatchingTag(horse.GetAllTagIDs(true, false), tag);
        (m_horseHasTagUI.Active, m_horseDoesNotHaveTagUI.Active) = (hasTag, !hasTag);
        if (hasTag) m_horseComposite.Show(horse!);
    }

    /// <summary>Removes the pictures of the previous tag.</summary>
    void ShowCosmetics(List<ICosmeticDef> matches)
    {
        m_cosmeticItemsUIParent.DestroyChildren();
        m_cosmeticNoMatchesText.Active = matches.Count == 0;
        m_cosmeticMatchCountText.Active = matches.Count > 0;
        m_cosmeticMatchCountText.Get<LocaliseSmartText>()!.SetText(matches.Count == 1
            ? Words.Of("dress_up.results_breakdown.one_cosmetic_item_matched")
            : Words.Of("dress_up.results_breakdown.num_cosmetic_matches_plural", Utils.GetNumberString(matches.Count)));
        bool isMany = matches.Count > MostInRow;
        float size = isMany ? SmallSize : PictureSize;
        foreach (var part in matches.Chunk(isMany ? (matches.Count + 1) / 2 : MostInRow))
        {
            var row = new Box("Row") { new Row { Spacing = Gap.Tight, Alignment = Align.Left } };
            foreach (var cosmetic in part)
                if (cosmetic is HorseCosmeticDef or AvatarCosmeticDef) row.Add(CosmeticPicture.Of(cosmetic, size));
                else Log.Error(LogID.UI, "Unhandled CosmeticDef type: {0}", cosmetic.GetType().Name);
            m_cosmeticItemsUIParent.Add(row);
        }
    }
}
