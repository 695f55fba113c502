using Quorvik.UI;

/// <summary>A bar with its figures, as in "12 / 40".</summary>
sealed class CountedBar(LerpingProgressBarUI bar, ASmartText figures) : Component
{
    /// <summary>The bar glides there, unless it is to be there at once.</summary>
    public void Show(int have, int need, bool isInstant = false)
    {
        float share = need > 0 ? (float)have / need : 1;
        if (isInstant) bar.SnapToProgress(share);
        else bar.Progress = share;
        figures.Text = Utils.GetCountString(have, need);
    }
}
