using Quorvik.UI;

/// <summary>A logo.</summary>
sealed class CreditsImageScrollGridObject(Image image) : ScrollGridObject
{
    public static SceneObject Build()
    {
        var image = new Image { KeepAspect = true, TakesPointers = false };
        return new Box("Picture", Pin.At(Align.Centre, 800, 32))
        {
            new CreditsImageScrollGridObject(image) { HorizontalAnchor = Anchor.ExpandSize, VerticalAnchor = Anchor.ExpandSize },
            new Box("Image", Pin.At(Align.Centre, 32, 32)) { image },
        };
    }

    public void Populate(CreditsData.PreferredWidthImage shown)
    {
        (image.Sprite, image.Enabled) = (shown.Image, shown.Image != null);
        image.Transform.SizeDelta = new(shown.PreferredWidth, shown.PreferredHeight);
    }
}
