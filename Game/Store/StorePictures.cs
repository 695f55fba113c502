using Quorvik.Assets;
using Quorvik.UI;

/// <summary>The drawings of what the store sells, by the names of their files in content/Store.</summary>
static class StorePictures
{
    public const string BUNDLE = "store.bundle";

    /// <summary>Null for what nobody has drawn.</summary>
    public static SpriteResourceField? Of(string imageID) =>
        Bundle.Find<Sprite>($"store/{imageID}") == null ? null : new(BUNDLE, $"store/{imageID}");

    /// <summary>Takes up what is loaded, in the middle of what it lies on.</summary>
    public static Box Frame(SpriteAsyncImage picture, float size) => new("Picture", Pin.At(Align.Centre, size, size))
    {
        Skin.Picture(Skin.Icon("gift")), picture,
    };

    /// <summary>For one that never changes.</summary>
    public static Image Image(string imageID) => Skin.Picture(Bundle.Find<Sprite>($"store/{imageID}") ?? Skin.Icon("gift"));

    /// <summary>A price to press, as wide as its card.</summary>
    public static Box PriceButton(Action clicked, out HxButton price) => new("Buy")
    {
        new Row { Padding = new(12, 10, 12, 6), Spacing = Gap.Tight, Alignment = Align.Centre },
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Plain, Clicked = clicked }.As(out price),
    };
}
