using Quorvik.Core;

/// <summary>Will keep the gifts of the week.</summary>
sealed class DailyLogInCalendarManager : SceneSingleton<DailyLogInCalendarManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public event Action? OnNewLoginRewardAvailable { add { } remove { } }

    public bool HasAnyUnclaimedDays() => false;
}
