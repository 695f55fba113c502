using Quorvik.UI;

/// <summary>Shows the painted ranch behind the live view of a horse.</summary>
sealed class HorsePlaceUI(RawImage picture) : Component, IInformationView<HorseModel>
{
    /// <summary>The part of the painting whose ground is at the height of the horse's hooves.</summary>
    static readonly Rect s_part = new(0.28f, 0.12f, 0.42f, 0.83f);

    public void Show(HorseModel horse)
    {
        picture.Uv = s_part;
        picture.Picture ??= PortraitBackgroundImagesDatabase.GetSprite("ranch");
    }
}
