using System.Text.Json;
using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>The credits of the practice wall, in one file. What it says has been written is on the disk.</summary>
public sealed class WallBook(string path)
{
    /// <summary>More old claims than anybody will ask for again.</summary>
    const int ClaimsKept = 50;

    Entries m_entries = Read(path);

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

    /// <summary>A file that makes no sense is put aside, and the balance is 0.</summary>
    static Entries Read(string path)
    {
        try
        {
            if (!File.Exists(path)) return new();
            var entries = JsonSerializer.Deserialize<Entries>(File.ReadAllText(path));
            if (entries is { Balance: >= 0, Watched: >= 0, Claims: not null }) return entries;
            Log.Warning(Core.LogID.PLATFORM, "{0} is damaged and was put aside.", Path.GetFileName(path));
        }
        catch (JsonException error)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} is damaged and was put aside: {1}", Path.GetFileName(path), error.Message);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be read: {1}", Path.GetFileName(path), error.Message);
            return new();
        }
        PracticeFile.PutAside(path);
        return new();
    }

    bool TryWrite(Entries entries)
    {
        if (!PracticeFile.TryWrite(path, entries)) return false;
        m_entries = entries;
        return true;
    }

    sealed record Entries
    {
        public int Balance { get; init; }
        public DateOnly Day { get; init; }
        public int Watched { get; init; }
        public IReadOnlyList<string> Claims { get; init; } = [];
    }
}
