using Quorvik.QualitySettings;
using Quorvik.UI;

/// <summary>A rider's portrait, or a general icon where portraits would be too expensive.</summary>
static class RiderPortrait
{
    /// <summary>In a round frame.</summary>
    public static Box Build(float size, out AvatarPortraitUI picture, out Box figure)
    {
        picture = new() { ProfileSize = PortraitSizes.Large, PortraitType = AvatarPortraitType.Head };
        figure = new("Figure", Pin.Fill(size * 0.14f), active: false) { Skin.Picture(Skin.LineIcon("rider"), Palette.InkSoft) };
        return new("Portrait", Pin.At(Align.Centre, size, size))
        {
            new LayoutElement { Min = new(size), Flexible = Vector2.Zero }, Skin.Surface("disc", "linen"),
            Face(picture), figure,
        };
    }

    /// <summary>Masks the portrait with a disc.</summary>
    public static Box Face(AvatarPortraitUI picture) => new("Face", Pin.Fill(1))
    {
        picture, new SoftMask { Sprite = Skin.SurfaceSprite("disc"), SpriteBorderMode = SoftMask.BorderMode.Sliced },
    };

    public static void Show(AvatarModel? avatar, AvatarPortraitUI picture, Box figure)
    {
        bool isPlain = QualitySettingsManager.Instance.CurrentQualitySetting.Index == 0;
        figure.Active = isPlain;
        picture.Owner.Active = !isPlain && avatar != null;
        if (!isPlain) picture.Show(avatar);
    }
}
