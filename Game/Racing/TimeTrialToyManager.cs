/// <summary>Will run a time trial.</summary>
static class TimeTrialToyManager
{
    /// <summary>Given the gate that was ridden through; the first is 0.</summary>
    public static event Action<int>? OnGateCleared;

    public static void TellGateCleared(int gateIndex) => OnGateCleared?.Invoke(gateIndex);

    [AtStart]
    static void Reset() => OnGateCleared = null;
}
