/// <summary>Finds sounds by their names in the open bundles; one that is missing is silence.</summary>
static class GameSounds
{
    /// <summary>The ridden horse and all others.</summary>
    public const string
        Hoof = "Hoof", JumpLaunch = "JumpLaunch", JumpLanding = "JumpLanding", StopSlide = "StopSlide", QuickTurn = "QuickTurn",
            Refusal = "Refusal",
        Breath = "Breath", HardBreath = "HardBreath", OutOfBreath = "OutOfBreath", Snort = "Snort", Nicker = "Nicker", Whinny = "Whinny",
        Leather = "Leather", Jingle = "Jingle", HorseRumble = "HorseRumble", HorseIdle = "HorseIdle", TrailShimmer = "TrailShimmer";

    /// <summary>The dale.</summary>
    public const string River = "River", Wind = "Wind", DoorOpen = "DoorOpen", Clue = "Clue";

    /// <summary>Races; the tones rise from "RingTone0" and "PickupTone0".</summary>
    public const string
        RingTone = "RingTone", PickupTone = "PickupTone", Countdown = "Countdown", CountdownGo = "CountdownGo", GateCrossed = "GateCrossed",
        FinalGateCrossed = "FinalGateCrossed", FlagCollected = "FlagCollected", RaceComplete = "RaceComplete",
            BarrelKnocked = "BarrelKnocked",
        RiderOut = "RiderOut", PlayerOut = "PlayerOut";

    /// <summary>Meeting horses and people, and taking their picture.</summary>
    public const string
        TargetInFocus = "TargetInFocus", ChallengerPopup = "ChallengerPopup", Shutter = "Shutter", ShutterMission = "ShutterMission",
        HorseNearby = "HorseNearby", HorseFound = "HorseFound", HorseScouted = "HorseScouted", Greeting = "Greeting",
            ItemPicked = "ItemPicked";

    /// <summary>Care. Brushing listens to "HandVelocity" and "HasInteractible", the music to "BondingIntensity".</summary>
    public const string
        Brushing = "Brushing", Patting = "Patting", Scratching = "Scratching", ScratchingMusic = "ScratchingMusic", Heart = "Heart",
            HeartFilled = "HeartFilled",
        WarmPat = "WarmPat", HotPat = "HotPat", SweetSpot = "SweetSpot", CareStep = "CareStep", CareDone = "CareDone";

    public static SoundEvent? Find(string name) => Bundle.Find<SoundEvent>(name);

    /// <summary>Tones that rise, "RingTone0" and so on.</summary>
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
