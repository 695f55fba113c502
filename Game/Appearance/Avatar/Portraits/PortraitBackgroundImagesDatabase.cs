using Quorvik.Core.Logging;

/// <summary>The paintings for backgrounds of portraits, by the IDs that the design tables use.</summary>
static class PortraitBackgroundImagesDatabase
{
    public static readonly string[] All = ["ranch", "meadow", "littlebell", "wood", "lake", "hills"];

    /// <summary>Loads the picture in the background.</summary>
    public static Task Prepare(string backgroundID) => Bundle.Prepare<Texture>(NameOf(backgroundID));

    static string NameOf(string backgroundID) => $"Poster/Backdrop/{backgroundID}";

    public static Texture? GetSprite(string backgroundID)
    {
        var picture = Bundle.Find<Texture>(NameOf(backgroundID));
        if (picture == null) Log.Error(LogID.HORSE_VISUALS, "Couldn't find PortraitBackground with ID {0}", backgroundID);
        return picture;
    }
}
