using Quorvik.Core;

/// <summary>Will put names into texts.</summary>
sealed class StringReplacementManager : SimpleSingleton<StringReplacementManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
