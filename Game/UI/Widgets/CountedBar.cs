using Quorvik.UI;

/// <summary>A progress bar with numbers, such as "12 / 40".</summary>
sealed class CountedBar(LerpingProgressBarUI bar, ASmartText figures) : Component
{
    /// <summary>Sets the value; the bar moves there smoothly unless isInstant is true.</summary>
    public void Show(int have, int need, bool isInstant = false)
    {
        float share = need > 0 ? (float)have / need : 1;
        if (isInstant) bar.SnapToProgress(share);
        else bar.Progress = share;
        figures.Text = Utils.GetCountString(have, need);
    }
}
