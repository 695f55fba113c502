using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>A tag in a scrolling list.</summary>
sealed class HorseTagScrollGridItem : ScrollGridObject
{
    const float Width = 200, Height = 40;

    TagUI m_tag = null!;

    public static SceneObject Build()
    {
        var chip = TagUI.Build(out var tag);
        return new Box("Tag cell", Pin.At(Align.Centre, Width, Height))
        {
            new HorseTagScrollGridItem { m_tag = tag, HorizontalAnchor = Anchor.ExpandSize },
            new Row { Alignment = Align.Left },
            chip,
        };
    }

    public void Init(TagDef tag, bool useStoryObjectiveColours, RequiredAction actionForUIContext) =>
        m_tag.Init(tag, useStoryObjectiveColours, actionForUIContext);
}
