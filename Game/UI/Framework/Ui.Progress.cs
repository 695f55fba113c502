using Quorvik.UI;

static partial class Ui
{
    /// <summary>How much there is of something; the bar keeps its round ends.</summary>
    /// <param name="fill">A colour that bars exist in: good, brass, bad, leather, lake.</param>
    /// <param name="track">"track" on paper, "groove" on leather and plates.</param>
    public static Box Progress(float share, out ImageSlicedFilled bar, string fill = "good", string track = "track") => new("Progress")
    {
        new LayoutElement { Preferred = new(400, 16) },
        Skin.Surface(track),
        new Box("Bar") { Skin.Surface("bar", fill), new ImageSlicedFilled { FillAmount = share }.As(out bar), new MirrorForRtl() },
    };

    /// <summary>The same, gliding after what it is told.</summary>
    public static Box Progress(out LerpingProgressBarUI glide, string fill = "good", string track = "track")
    {
        var progress = Progress(0, out var bar, fill, track);
        progress.Add(glide = new(bar));
        return progress;
    }
}
