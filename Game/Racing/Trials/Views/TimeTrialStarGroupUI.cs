/*
 * Feeds one star display from either of two sources: the saved result of a trial when ShowBestTime
 * is true, otherwise a number from the caller. It also passes on the end of the star animation to
 * its own callback.
 */
using Quorvik.UI;

/// <summary>Shows the stars of the best run, or a given number.</summary>
sealed class TimeTrialStarGroupUI : Component, IInformationView<TimeTrialDef>
{
    public required StarGroupUI StarsUI { get; init; }
    public bool ShowBestTime { get; init; } = true;
    public bool Animate { get; init; }
    /// <summary>Called when the animation has ended.</summary>
    public Action? OnAnimationFinished { get; set; }

    public void Show(TimeTrialDef trial)
    {
        if (ShowBestTime)
            StarsUI.Show(TimeTrialManager.Instance.GetStarScoreForSavedTrial(TimeTrialManager.Instance.CurrentTrialType, trial), Animate);
    }

    /// <summary>
    /// Ignored while ShowBestTime is true. Null for animate falls back to Animate, so passing false
    /// turns the animation off for this call alone.
    /// </summary>
    public void Show(int starIncrements, bool? animate = null)
    {
        if (!ShowBestTime) StarsUI.Show(starIncrements, animate ?? Animate);
    }

    protected override void OnCreate() => StarsUI.OnAnimationFinished += RaiseAnimationFinished;

    protected override void OnDestroy()
    {
        if (StarsUI) StarsUI.OnAnimationFinished -= RaiseAnimationFinished;
    }

    void RaiseAnimationFinished() => OnAnimationFinished?.Invoke();
}
