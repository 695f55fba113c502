using Quorvik.Assets;
using Quorvik.UI;

/// <summary>Pictures of the products, by their file names in content/Store.</summary>
static class StorePictures
{
    public const string BUNDLE = "store.bundle";

    /// <summary>Returns null if there is no picture.</summary>
    public static SpriteResourceField? Of(string imageID) =>
        Bundle.Find<Sprite>($"store/{imageID}") == null ? null : new(BUNDLE, $"store/{imageID}");

    /// <summary>Builds a box for a picture that is loaded later; a gift is shown until then.</summary>
    public static Box Frame(SpriteAsyncImage picture, float size) => new("Picture", Pin.At(Align.Centre, size, size))
    {
        Skin.Picture(Skin.Icon("gift")), picture,
    };

    /// <summary>Returns a picture that never changes.</summary>
    public static Image Image(string imageID) => Skin.Picture(Bundle.Find<Sprite>($"store/{imageID}") ?? Skin.Icon("gift"));

    /// <summary>Builds a button with a price, as wide as its card.</summary>
    public static Box PriceButton(Action clicked, out HxButton price) => new("Buy")
    {
        new Row { Padding = new(12, 10, 12, 6), Spacing = Gap.Tight, Alignment = Align.Centre },
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Plain, Clicked = clicked }.As(out price),
    };
}
