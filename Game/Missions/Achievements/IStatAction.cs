using Quorvik.PlatformServices;

/// <summary>Something that happens as a statistic grows.</summary>
interface IStatAction
{
    string StatKey { get; }
    Task InitialiseAsync(IAchievementService service, float currentStatValue);
    void OnStatChanged(float currentValue);
}
