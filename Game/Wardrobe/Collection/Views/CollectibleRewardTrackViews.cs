using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>What differs between a step that is still to come, one that waits to be claimed, and one that has been.</summary>
readonly record struct ByStep<T>(T NotReached, T ReadyToCollect, T Collected)
{
    public T Of(EntryState step) => step.HasCollected ? Collected : step.EntryReached ? ReadyToCollect : NotReached;
}

/// <summary>A step has a reward that nobody has claimed.</summary>
sealed class CollectibleRewardTrackBadgeComponent(BadgeUI badge) : Component, IInformationView<EntryState>
{
    public void Show(EntryState step) => badge.UpdateBadge(
        step.EntryReached && !step.HasCollected ? BadgeContent.DotBadge(BadgePriorities.High) : BadgeContent.ClearBadge());
}

/// <summary>What waits to be claimed is the largest.</summary>
sealed class CollectibleRewardTrackCollectedStateComponent(SceneObject collectedOverlay, Transform cardTransform)
    : Component, IInformationView<EntryState>
{
    public ByStep<float> Scale { get; init; } = new(0.8f, 1, 0.8f);

    public void Show(EntryState step)
    {
        collectedOverlay.Active = step.HasCollected;
        cardTransform.LocalScale = new(Scale.Of(step), Scale.Of(step), 1);
    }
}

/// <summary>How many entries a step takes; the one that the player is on its way to also says how many there are.</summary>
sealed class CollectibleRewardTrackCollectiblesRequiredComponent(ASmartText label, LocaliseSmartText currentLabel)
    : Component, IInformationView<EntryState>
{
    public required MasterColourUIGraphic LabelGraphic { get; init; }
    public required MasterColourUIGraphic BackgroundGraphic { get; init; }
    public string NormalColor { get; init; } = "cream";
    public string ReachedColor { get; init; } = "good";

    public void Show(EntryState step)
    {
        string required = Utils.GetNumberString(step.RewardTrackDef.CollectiblesRequired);
        label.Owner.Active = !step.IsCurrentEntry;
        currentLabel.Owner.Active = step.IsCurrentEntry;
        if (step.IsCurrentEntry) currentLabel.UpdateParameters(Utils.GetNumberString(CollectionManager.Instance.TotalAcquired), required);
        else label.Text = required;
        LabelGraphic.SetColour(step.EntryReached ? NormalColor : ReachedColor, 1);
        BackgroundGraphic.SetColour(step.EntryReached ? ReachedColor : NormalColor, 1);
    }
}

/// <summary>Paints by the state of a step.</summary>
sealed class CollectibleRewardTrackColorComponent(ByStep<Colour> colours, params Graphic[] graphics)
    : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        foreach (var graphic in graphics) graphic.Colour = colours.Of(step);
    }
}

/// <summary>The same with colours of the palette.</summary>
sealed class CollectibleRewardTrackMasterColorComponent(ByStep<string> colours, params MasterColourUIGraphic[] graphics)
    : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        foreach (var graphic in graphics) graphic.SetColour(colours.Of(step), 1);
    }
}

/// <summary>Shows what belongs to the state of a step.</summary>
sealed class CollectibleRewardTrackObjectComponent(ByStep<SceneObject[]> objects) : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        foreach (var things in (SceneObject[][])[objects.NotReached, objects.ReadyToCollect, objects.Collected])
            foreach (var thing in things) thing.Active = false;
        foreach (var thing in objects.Of(step)) thing.Active = true;
    }
}

/// <summary>The way to the next step.</summary>
sealed class CollectibleRewardTrackProgressBarComponent(RectTransform progressBarTransform, Action<float> setProgress)
    : Component, IInformationView<EntryState>
{
    public float LastEntryBarWidth { get; init; } = 100;

    public void Show(EntryState step)
    {
        int from = step.RewardTrackDef.CollectiblesRequired, way = step.NextValue - from;
        progressBarTransform.AnchorMax = new(step.IsLastEntry ? 0 : 1, progressBarTransform.AnchorMax.Y);
        progressBarTransform.SizeDelta = new(step.IsLastEntry ? LastEntryBarWidth : 0, progressBarTransform.SizeDelta.Y);
        if (way != 0) setProgress(Math.Clamp((float)(step.CollectiblesAcquired - from) / way, 0, 1));
    }
}

/// <summary>What a step brings.</summary>
sealed class CollectibleRewardTrackRewardComponent(Action<RewardItemList> show) : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        if (BalancingManager.Get<RewardTable>().Get(step.RewardTrackDef.RewardID) is { } reward)
            show(new(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false));
    }
}
