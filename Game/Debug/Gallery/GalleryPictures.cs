using Quorvik.UI;

/// <summary>Pictures, their effects, and masks.</summary>
static class GalleryPictures
{
    public static IEnumerable<Box> All() =>
    [
        Entry.Of(new Box("Bar", Pin.At(Align.Centre, 400, 16)) { Skin.Surface("bar", "brass"),
            new ImageSlicedFilled { FillAmount = 0.6f } }),
        Entry.Of(new Box("Horse", Pin.At(Align.Centre, 120, 120)) { Picture("horse") }),
        Entry.Of(new Box("Horse", Pin.At(Align.Centre, 120, 120)) { Picture("horse"), new UIDesaturate() }),
        Entry.Of(new Box("Horse", Pin.At(Align.Centre, 120, 120)) { Picture("horse"),
            new UIReplaceColour { ReplaceColour = Palette.Walnut } }),
        Entry.Of(new Box("Cup", Pin.At(Align.Centre, 120, 120)) { Picture("trophy"), new UISheen { Delay = 0.5f, SheenThickness = 30 } }),
        Entry.Of(new Box("Cup", Pin.At(Align.Centre, 120, 120))
        {
            Picture("trophy"),
            new UISheen { Delay = 0.5f, SheenThickness = 60, SheenColour = Palette.Rose, Blend = UISheen.BlendMode.SheenOverlay },
        }),
        Entry.Of(new Box("Sky", Pin.At(Align.Centre, 240, 90))
        {
            Skin.Surface("mat", "white"),
            new UIGradient { Angle = 90, StartColour = Palette.Cream, EndColour = Palette.Lake },
        }),
        Entry.Of(new Box("Mask", Pin.At(Align.Centre, 240, 120))
        {
            new SoftMask { Sprite = Skin.Icon("heart") },
            new Box("Ground") { new Image { Colour = Palette.Carrot } },
            Ui.Text("Masked", 44),
        }),
        Entry.Of(new Box("Mask", Pin.At(Align.Centre, 240, 80))
        {
            new SoftMask { Sprite = Skin.Icon("horseshoe"), SpriteBorderMode = SoftMask.BorderMode.Tiled },
            new Box("Ground") { new Image { Colour = Palette.Walnut } },
        }),
        Entry.Of(new Box("Mask", Pin.At(Align.Centre, 240, 120))
        {
            new RectMask { Softness = new(60, 0) },
            new Box("Ground") { new Image { Colour = Palette.MossLight } },
        }),
        Entry.Of(new Box("Mask", Pin.At(Align.Centre, 120, 120))
        {
            Picture("heart"),
            new StencilMask { ShowGraphic = false },
            new Box("Ground") { new Image { Colour = Palette.Bad } },
        }),
        Entry.Of(new Box("Mask", Pin.At(Align.Centre, 240, 120))
        {
            new SoftMask { Sprite = Skin.Icon("heart") }, new CanvasParticleSoftMaskable(),
            new Box("Ground") { new Image { Colour = Palette.Lake } },
            new Box("Snow", Pin.At(Align.Top, 0, 0))
            {
                new ParticleEffect
                {
                    Loops = true, Rate = 20, Life = 3, Size = 12, Shape = new(EmitKind.Box, new(240, 0, 0)), Gravity = new(0, -30, 0),
                },
            },
        }),
    ];

    static Image Picture(string icon) => new() { Sprite = Skin.Icon(icon), KeepAspect = true };
}
