using Quorvik.UI;

/// <summary>Progress bars.</summary>
static partial class Ui
{
    /// <summary>Builds a progress bar. Its round ends aren't distorted.</summary>
    /// <param name="fill">One of the available colours: good, brass, bad, leather, lake.</param>
    /// <param name="track">"track" for light backgrounds, "groove" for dark ones.</param>
    public static Box Progress(float share, out ImageSlicedFilled bar, string fill = "good", string track = "track") => new("Progress")
    {
        new LayoutElement { Preferred = new(400, 16) },
        Skin.Surface(track),
        new Box("Bar") { Skin.Surface("bar", fill), new ImageSlicedFilled { FillAmount = share }.As(out bar), new MirrorForRtl() },
    };

    /// <summary>The same, but changes are animated.</summary>
    public static Box Progress(out LerpingProgressBarUI glide, string fill = "good", string track = "track")
    {
        var progress = Progress(0, out var bar, fill, track);
        progress.Add(glide = new(bar));
        return progress;
    }
}
