using System.Text;
using Quorvik.UI;
using static HorseModel;
using static RescueHorseWithTagsObjective;

/// <summary>Shows the tags of a horse, as elements, as lines of a text, or both.</summary>
sealed class HorseTagsUI : Component, IInformationView<HorseModel>
{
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
        var tags = TagManager.GetTags(horse.GetTagIDs(HorseTagSources).Distinct(), "HorseTagsUI passed invalid tag ID: {0}");
        if (TagParent != null) TagUI.ShowAll(tags, m_tags, TagParent, UseStoryObjectiveColours, RescueHorseObjectiveActionForUIContext);
        if (TagText == null) return;
        var lines = new StringBuilder();
        foreach (var tag in tags) lines.Append(TagManager.GetTranslatedTagName(tag.TagID)).Append('\n');
        TagText.Text = lines.ToString();
    }
}
