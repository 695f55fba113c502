using Quorvik.UI;

/// <summary>The heading of a list of names.</summary>
sealed class CreditsHeaderScrollGridObject(LocaliseSmartText text) : ScrollGridObject
{
    public static SceneObject Build()
    {
        var heading = Ui.Heading(Words.Of(""), TextSize.Title);
        heading.Transform.Pin = Pin.At(Align.Centre, 800, 64);
        heading.Add(new CreditsHeaderScrollGridObject(heading.Get<LocaliseSmartText>()!) { HorizontalAnchor = Anchor.ExpandSize });
        return heading;
    }

    public void Populate(string key) => text.Key = key;
}
