namespace Quorvik.Consent;

/// <summary>The state of a provider's question. The consent-form service uses the same numbers.</summary>
public enum ConsentGatheringStatus { UNKNOWN, NOT_REQUIRED, REQUIRED, OBTAINED }

/// <summary>The kinds of consent. For DoNotSell, the answer true means that selling is forbidden.</summary>
public enum ConsentType { None, Any, DoNotSell, PersonalisedAds, DataUsage, AdStorage, Ads }

public enum ConsentFlowResult { None, Accepted, Declined }
