/// <summary>Will run the games of care.</summary>
static class HorseCareMinigameManager
{
    /// <summary>A horse has been cared for, by hand or for money.</summary>
    public static event Action? OnCareCompleted;

    public static void CompleteCareAction() => OnCareCompleted?.Invoke();

    [AtStart]
    static void Reset() => OnCareCompleted = null;
}
