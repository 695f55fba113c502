/// <summary>Finds sounds by their names in the open bundles; one that is missing is silence.</summary>
static class GameSounds
{
    public const string
        Hoof = "Hoof", JumpLaunch = "JumpLaunch", JumpLanding = "JumpLanding", StopSlide = "StopSlide", River = "River", Wind = "Wind",
        OutOfBreath = "OutOfBreath", QuickTurn = "QuickTurn", Refusal = "Refusal",
        GateCrossed = "GateCrossed", RaceComplete = "RaceComplete", BarrelKnocked = "BarrelKnocked",
        TargetInFocus = "TargetInFocus", ChallengerPopup = "ChallengerPopup";

    public static SoundEvent? Find(string name) => Bundle.Find<SoundEvent>(name);

    /// <summary>Tones that rise, "RingTone0" and so on.</summary>
    public static SoundEvent?[] Rising(string name, int count)
    {
        var tones = new SoundEvent?[count];
        for (int i = 0; i < count; i++) tones[i] = Find($"{name}{i}");
        return tones;
    }
}
