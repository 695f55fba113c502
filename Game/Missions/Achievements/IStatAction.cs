using Quorvik.PlatformServices;

/// <summary>An action that depends on the value of a statistic.</summary>
interface IStatAction
{
    string StatKey { get; }
    Task InitialiseAsync(IAchievementService service, float currentStatValue);
    void OnStatChanged(float currentValue);
}
