using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>Shows the number of entries that a step needs; for the next step also the current number.</summary>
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
