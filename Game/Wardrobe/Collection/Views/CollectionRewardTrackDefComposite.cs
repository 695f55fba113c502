using Quorvik.UI;

/// <summary>Passes a step of the reward track to all views below it.</summary>
sealed class CollectionRewardTrackDefComposite : AInformationComposite<CollectionRewardTrackEntry.EntryState>;
