using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The pictures of all things that are neither worn by riders nor by horses.</summary>
sealed class ItemIconDatabase
{
    const string BUNDLE = "items.bundle";

    /// <summary>Null, with a line in the log, for what nobody has painted.</summary>
    public SpriteResourceField? GetIcon(string itemID)
    {
        Log.Error(LogID.UI, "Couldn't find Item icon for: {0} in ItemIconDatabase", itemID);
        return null;
    }
}
