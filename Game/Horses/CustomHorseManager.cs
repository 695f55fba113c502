using Quorvik.Core;

/// <summary>Will know the horses that have a story of their own.</summary>
sealed class CustomHorseManager : SimpleSingleton<CustomHorseManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
