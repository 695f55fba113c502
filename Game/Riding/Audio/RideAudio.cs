/// <summary>What a ride sounds like: the dale itself, the horse's great moments, and what belongs to each kind of ride.</summary>
static class RideAudio
{
    public static void Build(RideParts ride)
    {
        var audio = new GameplayAudioManager
        {
            WindSpeedSFX = GameSounds.Find(GameSounds.Wind),
            StaminaExhaustSFX = GameSounds.Find(GameSounds.OutOfBreath),
            QuickTurnSFX = GameSounds.Find(GameSounds.QuickTurn),
            OnJumpRefusalSFX = GameSounds.Find(GameSounds.Refusal),
            HorseRumbleSFX = GameSounds.Find(GameSounds.HorseRumble),
            Controllers =
            {
                [GameMode.Befriending] = new ExplorationAudioController
                {
                    // Beside a horse that makes friends the others can't be heard.
                    NearbyHorses = static () => GameplaySystemsManager.GetSystem<CorrallingManager>() is not { } friends ? 0
                        : friends.IsCorrallingHorse ? 1 : friends.NearbyHorseCount,
                },
                [GameMode.TimeTrials] = new TimeTrialAudioController(),
                [GameMode.FlagChase] = new FlagChaseAudioController
                {
                    NearbyHorses = static () => FlagChaseAIManager.Instance?.AIHorses.Count ?? 0,
                },
                [GameMode.BarrelRacing] = new BarrelRacingAudioController(),
            },
        };
        ride.Add(audio);
        var kinds = new SceneObject("Ride audio");
        foreach (var controller in audio.Controllers.Values) kinds.Add(controller);
        ride.Add(kinds);
        ride.Add(Soundscape.Build(ValleyMap.Current));
    }
}
