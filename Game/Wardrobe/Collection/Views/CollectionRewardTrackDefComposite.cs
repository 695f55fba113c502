using Quorvik.UI;

/// <summary>Hands a step of the track to all views below.</summary>
sealed class CollectionRewardTrackDefComposite : AInformationComposite<CollectionRewardTrackEntry.EntryState>;
