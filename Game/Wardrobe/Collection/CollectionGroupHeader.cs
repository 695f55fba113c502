using Quorvik.UI;

/// <summary>The heading of a set: its name, and how much of it the player has.</summary>
sealed class CollectionGroupHeader : ScrollGridGroup
{
    const float Height = 58;
    const string DefaultColor = "ink", CompletedColor = "good";

    readonly LocaliseSmartText m_groupTitleText;
    readonly Box m_amountCollectedText = Ui.Label("", TextSize.Small, Align.Left), m_completeObject = Ui.Icon("tick", 30);
    readonly MasterColourUIGraphic[] m_graphics;

    CollectionGroupHeader(Box title)
    {
        m_groupTitleText = title.Get<LocaliseSmartText>()!;
        m_graphics = [new(DefaultColor, 1, title.Get<Graphic>()!), new(DefaultColor, 1, m_amountCollectedText.Get<Graphic>()!)];
    }

    public static SceneObject Build()
    {
        var title = Ui.Heading(Words.Of(""), TextSize.Heading - 2);
        Ui.Place(title, Align.Left);
        var group = new CollectionGroupHeader(title) { HeaderHeight = Height };
        return new Box("Set")
        {
            group, group.m_graphics[0], group.m_graphics[1],
            new Box("Header", Pin.Along(Side.Top, Height))
            {
                new Row { Padding = new(Gap.Tight, 0), Spacing = Gap.Base, Alignment = Align.Left }, title, group.m_amountCollectedText,
                group.m_completeObject,
            },
        };
    }

    /// <summary>Builds an empty heading for entries without a set.</summary>
    public static SceneObject BuildEmpty() => new Box("No set") { new ScrollGridGroup() };

    public void Show(CollectionScrollGrid.ItemGroup group)
    {
        m_groupTitleText.Key = group.NameKey;
        bool isComplete = group.IsAcquired;
        m_amountCollectedText.Active = !isComplete;
        m_completeObject.Active = isComplete;
        m_amountCollectedText.Get<ASmartText>()!.Text =
            Utils.GetCountString(group.GetCollectedCount(), group.Count);
        foreach (var graphic in m_graphics) graphic.SetColour(isComplete ? CompletedColor : DefaultColor, 1);
    }
}
