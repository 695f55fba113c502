using Quorvik.Core;

/// <summary>Will let picked plants grow again.</summary>
sealed class CooldownIngredientManager : SimpleSingleton<CooldownIngredientManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
