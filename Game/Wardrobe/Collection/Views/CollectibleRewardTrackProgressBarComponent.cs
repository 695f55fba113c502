using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>Shows the progress to the next step.</summary>
sealed class CollectibleRewardTrackProgressBarComponent(RectTransform progressBarTransform, Action<float> setProgress)
    : Component, IInformationView<EntryState>
{
    public required float LastEntryBarWidth { get; init; }

    public void Show(EntryState step)
    {
        int from = step.RewardTrackDef.CollectiblesRequired, way = step.NextValue - from;
        progressBarTransform.AnchorMax = new(step.IsLastEntry ? 0 : 1, progressBarTransform.AnchorMax.Y);
        progressBarTransform.SizeDelta = new(step.IsLastEntry ? LastEntryBarWidth : 0, progressBarTransform.SizeDelta.Y);
        if (way != 0) setProgress(Math.Clamp((float)(step.CollectiblesAcquired - from) / way, 0, 1));
    }
}
