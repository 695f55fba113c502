namespace Content.Sounds;

/// <summary>Who plays a tune; whistle and viola lie an octave below the others.</summary>
enum Lead { Flute, Fiddle, Kalimba, Whistle, Viola }
