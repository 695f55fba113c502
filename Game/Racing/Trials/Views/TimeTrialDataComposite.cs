using Quorvik.UI;

/// <summary>Passes a trial to all views below it.</summary>
sealed class TimeTrialDataComposite : AInformationComposite<TimeTrialDef>;
