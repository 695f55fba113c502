using Quorvik.UI;

/// <summary>Passes the accepted challenge to all views below it; null when there is none.</summary>
sealed class NPCChallengerDataComposite : AInformationComposite<NPCChallenger.NPCChallengerData?>;
