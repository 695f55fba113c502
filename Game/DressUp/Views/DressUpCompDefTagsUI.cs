using Quorvik.UI;

/// <summary>Shows the required tags and the bonus tags; an empty list is hidden.</summary>
sealed class DressUpCompDefTagsUI : Component, IInformationView<DressUpCompDef>
{
    public required TagRowUI Required { get; init; }
    public required TagRowUI Bonus { get; init; }

    public static Box Build()
    {
        Box required = TagRowUI.Build(Words.Of("dress_up.required_tags"), out var must),
            bonus = TagRowUI.Build(Words.Of("dress_up.bonus_tags"), out var may);
        return new("Tags")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Top }, new DressUpCompDefTagsUI { Required = must, Bonus = may },
            required, bonus,
        };
    }

    public void Show(DressUpCompDef compDef)
    {
        Required.Init(DressUpCompManager.Instance.GetRequiredTags(compDef));
        Bonus.Init(DressUpCompManager.Instance.GetBonusTags(compDef));
    }
}
