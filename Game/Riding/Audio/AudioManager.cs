using Quorvik.Core;

/// <summary>Will play the music, the ambience and the sounds of the game.</summary>
sealed class AudioManager : SceneSingleton<AudioManager>, ISingletonInitialiser
{
    public enum MusicTypes
    {
        None = -1, Silent, Boot, MainHub, Scouting, Befriending, TimeTrials, Rehab, Wardrobe, DressUpCompetition, FlagChase, Conversations, BarrelRacing,
        RidingClub, StyleEventRidingClub,
    }

    public Task<bool> Initialise() => Task.FromResult(true);
}
