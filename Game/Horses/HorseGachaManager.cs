using Quorvik.Core;

/// <summary>Will draw what new horses are like.</summary>
sealed class HorseGachaManager : SceneSingleton<HorseGachaManager>, ISingletonInitialiser
{
    public HorseGachaIconDatabase GachaIconDatabase { get; } = new();

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>For a horse that was made before there were any.</summary>
    public void ChooseAttributeAndTraitsForExistingHorse(HorseModel horse) { }
}
