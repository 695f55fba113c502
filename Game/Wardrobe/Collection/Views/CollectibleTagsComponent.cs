using Quorvik.UI;

/// <summary>Shows the colour and style of a piece, as many pieces have the same name.</summary>
sealed class CollectibleTagsComponent(ASmartText text) : Component, IInformationView<ICollectible>
{
    const string Between = " · ";
    const string Hue = "Hue";
    const int Most = 2;

    public void Show(ICollectible collectible)
    {
        var tags = (collectible as ICosmeticDef)?.Tags ?? [];
        text.Owner.Active = tags.Count > 0;
        text.Text = string.Join(Between, tags.OrderByDescending(static tag => TagManager.IsTagOfType(tag, Hue)).Take(Most)
            .Select(static tag => (string)Words.Of($"tag.{tag}")));
    }
}
