/// <summary>Builds the sounds of a ride: the valley, the horse, and the sounds of each game mode.</summary>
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
                    // While a horse is being befriended, the others are inaudible.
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
