using Quorvik.UI;

/// <summary>An entry of the collection book as the contents of a button.</summary>
readonly record struct SuperButtonCollectionItem(ICollectible Item) : ISuperButtonContent;

/// <summary>Shows the picture of an entry on a button; pale if the player doesn't have it.</summary>
sealed class SuperButtonCollectionItemIcon : SuperButtonContentHandler<SuperButtonCollectionItem>
{
    const float Picture = 64, Edge = 8;

    readonly CollectibleComposite m_itemComposite = new();

    public static Box Build()
    {
        var icon = new SuperButtonCollectionItemIcon();
        var veil = new Box("Not yet") { new Image { Colour = Palette.Milk with { A = 0.55f }, TakesPointers = false } };
        return new("Entry")
        {
            new SuperButtonVisual(), new LayoutElement { LeaveOut = true }, icon, icon.m_itemComposite, CollectiblePicture.Build(Picture),
            new Box("Veil", Pin.Fill(Edge)) { new CollectibleStateComponent { AvailableObjects = [veil], LockedObjects = [veil] }, veil },
        };
    }

    protected override void ApplyContent(SuperButtonCollectionItem content) => m_itemComposite.Show(content.Item);
}
