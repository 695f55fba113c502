using Quorvik.Core.Logging;

/// <summary>The places that portraits can be taken before, by the ids that the tables use.</summary>
static class PortraitBackgroundImagesDatabase
{
    public static readonly string[] All = ["ranch", "meadow", "littlebell", "wood", "lake", "hills"];

    public static Texture? GetSprite(string backgroundID)
    {
        var picture = Bundle.Find<Texture>($"Poster/Backdrop/{backgroundID}");
        if (picture == null) Log.Error(LogID.HORSE_VISUALS, "Couldn't find PortraitBackground with ID {0}", backgroundID);
        return picture;
    }
}
