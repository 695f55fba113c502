using System.Text;
using Quorvik.UI;
using static HorseModel;
using static RescueHorseWithTagsObjective;

/// <summary>Shows the tags of a horse, as elements, as lines of a text, or both.</summary>
sealed class HorseTagsUI : Component, IInformationView<HorseModel>
{
    /// <summary>What the line about the coat says more exactly (<see cref="HorseCoatTextUI"/>).</summary>
    const HorseTagSources Coat = HorseTagSources.Colour | HorseTagSources.Dilution | HorseTagSources.Pattern | HorseTagSources.Grey
        | HorseTagSources.FaceMarking;
    /// <summary>What a grey coat hides.</summary>
    const HorseTagSources BelowGrey = HorseTagSources.Sooty | HorseTagSources.Blonde;

    readonly List<TagUI> m_tags = [];

    /// <summary>The parent for the elements.</summary>
    public SceneObject? TagParent { get; init; }
    public ASmartText? TagText { get; init; }
    public HorseTagSources HorseTagSources { get; init; } = (HorseTagSources)(-1);
    public bool UseStoryObjectiveColours { get; init; }
    public RequiredAction RescueHorseObjectiveActionForUIContext { get; init; }

    /// <summary>Builds a list of tags in rows.</summary>
    public static Box Build(HorseTagSources sources, bool useStoryObjectiveColours = false,
        RequiredAction action = RequiredAction.Undefined)
    {
        var list = new Box("Tags") { new AnimatedFlowLayoutGroup { SpacingX = Gap.Tight, SpacingY = Gap.Tight } };
        list.Add(new HorseTagsUI
        {
            TagParent = list, HorseTagSources = sources, UseStoryObjectiveColours = useStoryObjectiveColours,
            RescueHorseObjectiveActionForUIContext = action,
        });
        return list;
    }

    public void Show(HorseModel horse)
    {
        var shown = HorseTagSources & ~Coat;
        if (HorseCoatTextUI.IsSeen(horse.Visuals.GreyPercentageID)) shown &= ~BelowGrey;
        var tagIDs = horse.GetTagIDs(shown);
        // The tasks of the story ask for tags, also for those of a colour that is hidden below grey.
        if (UseStoryObjectiveColours)
        {
            var wanted = StoryManager.Instance.GetHorseTagsRequiredForCurrentMissionObjective(
                RescueHorseObjectiveActionForUIContext, "main");
            tagIDs.AddRange(horse.GetTagIDs(HorseTagSources & ~shown).Where(wanted.Contains));
        }
        var tags = TagManager.GetTags(tagIDs.Distinct());
        if (TagParent != null) TagUI.ShowAll(tags, m_tags, TagParent, UseStoryObjectiveColours, RescueHorseObjectiveActionForUIContext);
        if (TagText == null) return;
        var lines = new StringBuilder();
        foreach (var tag in tags) lines.Append(TagManager.GetTranslatedTagName(tag.TagID)).Append('\n');
        TagText.Text = lines.ToString();
    }
}
