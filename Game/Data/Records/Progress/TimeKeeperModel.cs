using Quorvik.Core.KVS;

/// <summary>What the reliable clock has to remember while the game is away; all in whole seconds.</summary>
sealed class TimeKeeperModel : ARecord
{
    /// <summary>How far the machine's clock runs ahead of real time.</summary>
    [Saved] public long ClockTimeOffset { get; set => Set(ref field, value); }
    /// <summary>How far it ran behind a server's, when one last told the time.</summary>
    [Saved] public long ServerTimeOffset { get; set => Set(ref field, value); }
    /// <summary>How long the machine had been on when the player last looked away.</summary>
    [Saved] public long CurrentSystemTime { get; set => Set(ref field, value); }
    /// <summary>The machine's clock at that moment; 0 before that.</summary>
    [Saved] public long CurrentClockTime { get; set => Set(ref field, value); }
    /// <summary>Which start of the machine that counts from.</summary>
    [Saved] public string BootId { get; set => Set(ref field, value); } = "";
    /// <summary>In that start of the machine its clock hadn't reached the game's time yet.</summary>
    [Saved] public bool IsClockBehind { get; set => Set(ref field, value); }
}
