namespace Quorvik.Advertising;

/// <summary>The kinds of advertisements.</summary>
[Flags]
public enum AdUnit { Interstitial = 1, RewardedVideo = 2, OfferWall = 4, Banner = 8 }

/// <summary>The result of requesting an advertisement.</summary>
public enum CacheAdResponse { SendingRequest, RequestStillInProgress, AdAlreadyCached, NotSupported }
