using Quorvik.UI;

/// <summary>Only visible for trials that the player has ridden.</summary>
sealed class TimeTrialBestScoreToggler : Component, IInformationView<TimeTrialDef>
{
    public void Show(TimeTrialDef trial)
    {
        var type = TimeTrialManager.Instance.CurrentTrialType;
        if (type != TimeTrialManager.TimeTrialTypes.UNKNOWN) Owner.Active = TimeTrialManager.HasResult(type, trial);
    }
}
