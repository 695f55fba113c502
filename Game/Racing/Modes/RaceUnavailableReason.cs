// The name of the reasons in the classes for each type of race.
global using BarrelRaceUnavailableReason = RaceUnavailableReason;
global using FlagChaseUnavailableReason = RaceUnavailableReason;

/// <summary>Why the player can't ride a course now.</summary>
enum RaceUnavailableReason { None, SubscriberLocked, LocationLocked, RankTooLow, RaceDisabled, Unknown, NotEnoughStars }
