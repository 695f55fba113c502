using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>
/// Keeps a list of all visible labels and lays them out again when fonts, colours, the language or the window size change.
/// </summary>
static class FontUpdateTracker
{
    static readonly List<ASmartText> s_all = [];
    static AInlineImageSet? s_images;

    /// <summary>The game's own images for texts.</summary>
    public static AInlineImageSet? Images
    {
        get
        {
            if (s_images != null || ConfigManager.Instance.GetConfig<AInlineImageSet>() is not { } images) return s_images;
            images.OnImageSetChanged += Refresh;
            return s_images = images;
        }
    }

    public static IReadOnlyList<ASmartText> All => s_all;

    public static void TrackText(ASmartText text)
    {
        if (s_all.Count == 0) Canvas.WillDraw += FollowWindow;
        s_all.Add(text);
    }

    public static void UntrackText(ASmartText text)
    {
        s_all.FastErase(text);
        if (s_all.Count == 0) Canvas.WillDraw -= FollowWindow;
    }

    public static void Refresh()
    {
        for (int i = 0; i < s_all.Count; i++) s_all[i].Refresh();
    }

    static void FollowWindow()
    {
        if (SmallLetters.FollowWindow()) Refresh();
    }

    [AtStart]
    static void Reset()
    {
        s_all.Clear();
        s_images = null;
    }
}
