namespace Quorvik.Platform;

/// <summary>The credits of the practice wall, in one file. What it says has been written is on the disk.</summary>
public sealed class WallBook(string path)
{
    /// <summary>More old claims than anybody will ask for again.</summary>
    const int ClaimsKept = 50;

    Entries m_entries = PracticeFile.Read<Entries>(path, static entries => entries is { Balance: >= 0, Watched: >= 0 })
        ?? new(0, default, 0, []);

    public int Balance => m_entries.Balance;

    /// <summary>Clips that were watched on this day.</summary>
    public int CountWatched(DateOnly day) => m_entries.Day == day ? m_entries.Watched : 0;
    public bool IsSpent(string claimId) => m_entries.Claims.Contains(claimId);

    /// <summary>False, with nothing changed, when the disk refuses; so are all that follow.</summary>
    public bool TryEarn(int credits, DateOnly day) =>
        TryWrite(m_entries with { Balance = m_entries.Balance + credits, Day = day, Watched = CountWatched(day) + 1 });

    public bool TrySpend(int credits, string claimId) => TryWrite(m_entries with
    {
        Balance = m_entries.Balance - credits, Claims = [.. m_entries.Claims.TakeLast(ClaimsKept - 1), claimId],
    });

    bool TryWrite(Entries entries)
    {
        if (!PracticeFile.TryWrite(path, entries)) return false;
        m_entries = entries;
        return true;
    }

    sealed record Entries(int Balance, DateOnly Day, int Watched, IReadOnlyList<string> Claims);
}
