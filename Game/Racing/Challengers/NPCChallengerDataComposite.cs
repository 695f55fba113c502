using Quorvik.UI;

/// <summary>Hands the accepted challenge to all views below; null when there is none.</summary>
sealed class NPCChallengerDataComposite : AInformationComposite<NPCChallenger.NPCChallengerData?>;
