/// <summary>What the reliable clock has to remember while the game is away; all in whole seconds.</summary>
sealed class TimeKeeperModel
{
    /// <summary>How far the machine's clock runs ahead of real time.</summary>
    public long ClockTimeOffset { get; set; }
    /// <summary>The machine's clock when the player last looked away; 0 before that.</summary>
    public long CurrentClockTime { get; set; }
    /// <summary>How long the machine had been on at that moment.</summary>
    public long CurrentSystemTime { get; set; }
    /// <summary>Which start of the machine that counts from.</summary>
    public string BootId { get; set; } = "";
}
