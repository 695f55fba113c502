using Quorvik.UI;

/// <summary>The common layout for cards of features, chapters and places: a picture with text.</summary>
static class UnlockCard
{
    const float PictureSize = 112;

    public static Box Build(ScrollGridObject cell, string icon, Box words) => Build(cell, icon, words, out _);

    public static Box Build(ScrollGridObject cell, string icon, Box words, out Image picture)
    {
        Ui.Fitting(words);
        return new("Unlocked", Pin.At(Align.Centre, RewardItemUI.Width, RewardItemUI.Height))
        {
            cell,
            Skin.Surface("card"),
            new Box("Mat", Pin.Along(Side.Top, 148) with { Position = new(0, -14), Size = new(-28, 148) })
            {
                Skin.Surface("mat", "lakeLight"),
                new Box("Icon", Pin.At(Align.Centre, PictureSize, PictureSize)) { (picture = Skin.Picture(Skin.Icon(icon))) },
            },
            new Box("Words", Pin.Along(Side.Bottom, 58) with { Position = new(0, 10), Size = new(-24, 58) }) { words },
        };
    }
}
