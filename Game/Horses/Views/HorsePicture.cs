using Quorvik.UI;

/// <summary>Builds framed pictures of horses.</summary>
static class HorsePicture
{
    const int Border = 10;

    /// <summary>A square portrait of the horse in front of the ranch. Pass the horse to the composite above it.</summary>
    public static Box Portrait(float size)
    {
        var waiting = Waiting(size * 0.4f);
        var picture = Framed(new(size, size),
            new HorsePortraitUI { ProfileSize = PortraitSizes.Large, BackgroundID = "ranch", Placeholder = waiting });
        picture.Add(waiting);
        return picture;
    }

    /// <summary>The outline of a horse's head, or of something else, shown until the portrait is ready.</summary>
    public static Box Waiting(float size, string icon = "horse-head") =>
        new("Waiting", Pin.At(Align.Centre, size, size)) { Skin.Picture(Skin.LineIcon(icon), Palette.InkSoft with { A = 0.3f }) };

    /// <summary>A mask that fades out the lower edge of the neck, for portraits of the head without a background.</summary>
    public static SoftMask Bust() => new() { Sprite = Skin.Shape("bust") };

    /// <summary>A live view of the horse in front of the ranch.</summary>
    public static Box Live(Vector2 size)
    {
        float square = MathF.Min(size.X, size.Y) - 2 * Border;
        var view = Framed(size, new RawImage().As(out var place), new HorsePlaceUI(place));
        view.Add(new Box("Live horse", Pin.At(Align.Centre, square, square))
        {
            new RawImage(), new UI3DImage(Stage.HorseHandle) { FadeIn = true }, new HorseStageUI(),
        });
        return view;
    }

    /// <summary>A frame around a picture with a fixed size.</summary>
    public static Box Framed(Box picture) => new("Frame") { Skin.Surface("card"), new Column { Padding = Border }, picture };

    static Box Framed(Vector2 size, params ReadOnlySpan<Component> picture)
    {
        var view = new Box("View", Pin.Fill(Border));
        foreach (var part in picture) view.Add(part);
        return new("Picture") { new LayoutElement { Min = size, Flexible = Vector2.Zero }, Skin.Surface("card"), view };
    }
}
