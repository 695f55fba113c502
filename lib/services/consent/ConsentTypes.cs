namespace Quorvik.Consent;

/// <summary>How far a provider is with its question. The numbers are also those of the consent-form service.</summary>
public enum ConsentGatheringStatus { UNKNOWN, NOT_REQUIRED, REQUIRED, OBTAINED }

/// <summary>What can be allowed. An answer is null when nobody can tell; for DoNotSell, true means that selling is forbidden.</summary>
public enum ConsentType { None, Any, DoNotSell, PersonalisedAds, DataUsage, AdStorage, Ads }

public enum ConsentFlowResult { None, Accepted, Declined }
