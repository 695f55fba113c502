using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>A tag: its name, with an icon if it describes a horse's look.</summary>
class TagUI : Component
{
    const float IconSize = 32, Height = 40;

    readonly LocaliseSmartText m_text;
    readonly Box m_horseIcon;
    readonly HorseTagIconUI m_horseTagIcon;
    readonly MasterColourUIGraphic m_masterColour = new("TagNormal");

    /// <summary>In a scroll grid, a tag has the width of its cell; elsewhere that of its text.</summary>
    public static Box Build(out TagUI tag) => (tag = new()).Chip();

    protected TagUI()
    {
        Label = Ui.Fitting(Ui.Label(Words.Of(""), TextSize.Small), 14);
        m_text = Label.Get<LocaliseSmartText>()!;
        m_horseIcon = new("Icon")
        {
            new LayoutElement { Preferred = new(IconSize) },
            new Image { KeepAspect = true, TakesPointers = false }, new SpriteAsyncImage().As(out var picture),
        };
        m_horseTagIcon = new(picture);
    }

    /// <summary>Shows each tag in an element of the pool, adds elements if needed, and hides unused ones.</summary>
    public static void ShowAll(IReadOnlyList<TagDef> tags, List<TagUI> pool, SceneObject parent, bool useStoryObjectiveColours = false,
        RequiredAction actionForUIContext = RequiredAction.Undefined)
    {
        while (pool.Count < tags.Count)
        {
            parent.Add(Build(out var tag));
            pool.Add(tag);
        }
        for (int i = 0; i < pool.Count; i++)
        {
            pool[i].Owner.Active = i < tags.Count;
            if (i < tags.Count) pool[i].Init(tags[i], useStoryObjectiveColours, actionForUIContext);
        }
    }

    protected Box Label { get; }
    /// <summary>Names of colours in the palette.</summary>
    public string NormalMasterColour { get; init; } = "TagNormal";
    public string StoryMasterColour { get; init; } = "TagStory";

    /// <param name="useStoryObjectiveColours">Highlights tags that the current mission asks for.</param>
    /// <param name="actionForUIContext">The action that is possible on this screen.</param>
    public void Init(TagDef tag, bool useStoryObjectiveColours, RequiredAction actionForUIContext)
    {
        m_text.Key = $"tag.{tag.TagID}";
        bool isOfLooks = TagManager.IsHorseVisualTag(tag.TagID);
        m_horseIcon.Active = isOfLooks;
        if (isOfLooks) m_horseTagIcon.Show(tag);
        bool isWanted = useStoryObjectiveColours
            && StoryManager.Instance.GetHorseTagsRequiredForCurrentMissionObjective(actionForUIContext, "main").Contains(tag.TagID);
        m_masterColour.SetColour(isWanted ? StoryMasterColour : NormalMasterColour, 1);
    }

    /// <summary>Builds the visible tag; further elements can be added after its name.</summary>
    protected Box Chip(params ReadOnlySpan<SceneObject> more)
    {
        var chip = new Box("Tag")
        {
            new LayoutElement { Min = new(-1, Height), Preferred = new(-1, Height) },
            new Row { Padding = new(Gap.Tight, 0), Spacing = Gap.Hair, Alignment = Align.Centre },
            Skin.Surface("tag", "white"), m_masterColour, this, m_horseIcon, Label,
        };
        foreach (var thing in more) chip.Add(thing);
        return chip;
    }
}
