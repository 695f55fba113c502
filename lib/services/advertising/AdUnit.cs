namespace Quorvik.Advertising;

/// <summary>The kinds of advertisements.</summary>
[Flags]
public enum AdUnit { Interstitial = 1, RewardedVideo = 2, OfferWall = 4, Banner = 8 }

/// <summary>What came of asking for one.</summary>
public enum CacheAdResponse { SendingRequest, RequestStillInProgress, AdAlreadyCached, NotSupported }
