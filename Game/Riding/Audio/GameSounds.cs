/// <summary>Finds sounds by name in the loaded bundles. A missing sound is simply silent.</summary>
static class GameSounds
{
    // Sounds of horses.
    public const string Hoof = "Hoof";
    public const string JumpLaunch = "JumpLaunch";
    public const string JumpLanding = "JumpLanding";
    public const string StopSlide = "StopSlide";
    public const string QuickTurn = "QuickTurn";
    public const string Refusal = "Refusal";
    public const string Breath = "Breath";
    public const string HardBreath = "HardBreath";
    public const string OutOfBreath = "OutOfBreath";
    public const string Snort = "Snort";
    public const string Nicker = "Nicker";
    public const string Whinny = "Whinny";
    public const string Leather = "Leather";
    public const string Jingle = "Jingle";
    public const string HorseRumble = "HorseRumble";
    public const string HorseIdle = "HorseIdle";
    public const string TrailShimmer = "TrailShimmer";

    // Sounds of the valley.
    public const string River = "River";
    public const string Wind = "Wind";
    public const string DoorOpen = "DoorOpen";
    public const string Clue = "Clue";

    // Sounds of races. The tones are called "RingTone0", "PickupTone0" and so on.
    public const string RingTone = "RingTone";
    public const string PickupTone = "PickupTone";
    public const string Countdown = "Countdown";
    public const string CountdownGo = "CountdownGo";
    public const string GateCrossed = "GateCrossed";
    public const string FinalGateCrossed = "FinalGateCrossed";
    public const string FlagCollected = "FlagCollected";
    public const string RaceComplete = "RaceComplete";
    public const string BarrelKnocked = "BarrelKnocked";
    public const string Missed = "Missed";
    public const string RiderOut = "RiderOut";
    public const string PlayerOut = "PlayerOut";

    // Sounds for meeting horses and people, and for photographs.
    public const string TargetInFocus = "TargetInFocus";
    public const string ChallengerPopup = "ChallengerPopup";
    public const string Shutter = "Shutter";
    public const string ShutterMission = "ShutterMission";
    public const string HorseNearby = "HorseNearby";
    public const string HorseFound = "HorseFound";
    public const string HorseScouted = "HorseScouted";
    public const string CloudsPart = "CloudsPart";
    public const string Greeting = "Greeting";
    public const string ItemPicked = "ItemPicked";
    public const string HeartBeat = "HeartBeat";
    /// <summary>The horse breathes on the player's sleeve.</summary>
    public const string SleeveBreath = "SleeveBreath";
    public const string SpeedBoost = "SpeedBoost";
    public const string TimeFrozen = "TimeFrozen";

    // Sounds for the films after entering a style show.
    public const string HorseShown = "HorseShown";
    public const string RiderShown = "RiderShown";
    public const string PairShown = "PairShown";

    /// <summary>A lark sings when it is greeted.</summary>
    public const string LarkGreeting = "LarkGreeting";
    // Wings of birds that take off. They use the parameter "GroupSize". Owls are silent.
    public const string SmallWings = "SmallWings";
    public const string Wings = "Wings";
    public const string BroadWings = "BroadWings";

    // Sounds of care games. Brushing uses the parameters "HandVelocity" and "HasInteractible", the music uses "BondingIntensity".
    public const string Brushing = "Brushing";
    public const string Patting = "Patting";
    public const string Scratching = "Scratching";
    /// <summary>The music of the clips for video rewards.</summary>
    public const string ClipMusic = "ClipMusic";
    /// <summary>Has the same length as the opening film.</summary>
    public const string LetterMusic = "LetterMusic";
    public const string Heart = "Heart";
    public const string HeartFilled = "HeartFilled";
    public const string WarmPat = "WarmPat";
    public const string HotPat = "HotPat";
    public const string SweetSpot = "SweetSpot";
    public const string CareStep = "CareStep";
    public const string CareDone = "CareDone";
    public const string Sigh = "Sigh";
    public const string Munching = "Munching";
    public const string CoatShake = "CoatShake";
    public const string BondFlyUp = "BondFlyUp";

    public static SoundEvent? Find(string name) => Bundle.Find<SoundEvent>(name);

    /// <summary>Returns a series of rising tones: "RingTone0" and so on.</summary>
    public static SoundEvent?[] Rising(string name, int count)
    {
        var tones = new SoundEvent?[count];
        for (int i = 0; i < count; i++) tones[i] = Find($"{name}{i}");
        return tones;
    }

    [AtStart]
    static void Open()
    {
        foreach (string name in (ReadOnlySpan<string>)["sounds", "music"])
        {
            string file = Path.Combine(App.ContentFolder, name + ".bundle");
            if (File.Exists(file)) Bundle.OpenNow(file);
        }
    }
}
