/// <summary>Turns what happens in one kind of ride into sound; it is told by the ride itself.</summary>
abstract class AAudioController : Component
{
    protected const string RACING_STATE_PARAMETER = "RacingState";

    public virtual void OnSystemInit() { }
    public virtual void OnLevelFinishedLoading() { }
    public virtual void Cleanup() { }
    /// <summary>How many horses can be felt to run nearby.</summary>
    public virtual int GetNearbyHorseCount() => 0;
}

/// <summary>Riding wherever one likes.</summary>
sealed class ExplorationAudioController : AAudioController
{
    public Func<int>? NearbyHorses { get; set; }

    public void OnPhotoSatisfiedStateChanged(bool isFramed)
    {
        if (isFramed) Audio.Once(GameSounds.Find(GameSounds.TargetInFocus));
    }

    public void OnSpeechBubbleShown() => Audio.Once(GameSounds.Find(GameSounds.ChallengerPopup));
    public override int GetNearbyHorseCount() => NearbyHorses?.Invoke() ?? 0;
}

/// <summary>The music of a race: before it, in it, and after it.</summary>
class RaceAudioController : AAudioController
{
    public Func<int>? NearbyHorses { get; set; }

    public override void OnSystemInit() => Say("Intro");
    public override void OnLevelFinishedLoading() => Say("Intro");
    public override void Cleanup() => Say("Intro");
    public override int GetNearbyHorseCount() => NearbyHorses?.Invoke() ?? 0;

    public virtual void OnRaceStart() => Say("Main");
    public virtual void OnRaceComplete(bool win) => Say(win ? "Win" : "Fail");
    public virtual void OnRaceRestarted() => Say("Intro");

    static void Say(string label) => Audio.Set(RACING_STATE_PARAMETER, label);
}

/// <summary>Barrels and what lies between them ring higher and higher.</summary>
sealed class BarrelRacingAudioController : RaceAudioController
{
    RisingTones m_primary, m_secondary;
    SoundEvent?[] m_primaryIndicatorSFX = [], m_secondaryIndicatorSFX = [];

    /// <summary>A ring is entered and left once for each barrel.</summary>
    public void SetCourse(int barrels, int pickupsPerBarrel)
    {
        (m_primaryIndicatorSFX, m_secondaryIndicatorSFX) = (GameSounds.Rising("RingTone", 5), GameSounds.Rising("PickupTone", 4));
        m_primary = new(barrels * 2, m_primaryIndicatorSFX.Length);
        m_secondary = new(pickupsPerBarrel, m_secondaryIndicatorSFX.Length);
    }

    public void OnBarrelRaceTargetChanged()
    {
        m_secondary.Restart();
        Ring(m_primaryIndicatorSFX, m_primary.Next());
    }

    public void OnBarrelRaceSecondaryIndicatorCollected() => Ring(m_secondaryIndicatorSFX, m_secondary.Next());
    public void OnBarrelRaceBarrelKnocked() => Audio.Once(GameSounds.Find(GameSounds.BarrelKnocked));

    public override void OnRaceStart()
    {
        Audio.Once(GameSounds.Find(GameSounds.GateCrossed));
        base.OnRaceStart();
    }

    public override void OnRaceComplete(bool win)
    {
        Audio.Once(GameSounds.Find(GameSounds.RaceComplete));
        base.OnRaceComplete(win);
    }

    /// <summary>A new run begins with the lowest tone.</summary>
    public override void OnRaceRestarted()
    {
        m_primary.Restart();
        m_secondary.Restart();
        base.OnRaceRestarted();
    }

    static void Ring(SoundEvent?[] tones, int tone)
    {
        if (tone < tones.Length) Audio.Once(tones[tone]);
    }
}
