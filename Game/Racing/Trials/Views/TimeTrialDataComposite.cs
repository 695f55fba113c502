using Quorvik.UI;

/// <summary>Hands a trial to all views below.</summary>
sealed class TimeTrialDataComposite : AInformationComposite<TimeTrialDef>;
