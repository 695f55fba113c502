using System.Collections.Concurrent;

/// <summary>Collects warnings and errors of the log until the driver asks for them or marks them as expected.</summary>
static class Warnings
{
    /// <summary>
    /// Not reported: other programs can use all memory of the machine, at each first start the player receives the first items before the
    /// consent, and a player may leave a ride at once.
    /// </summary>
    static readonly string[] s_harmless =
        ["Low Memory Signal", "Can't send events before Consent has been gathered.", "No end session data set prepared"];

    static readonly ConcurrentQueue<string> s_lines = new();

    public static void Add()
    {
        s_lines.Clear();
        Journal.Written -= AddLine;
        Journal.Written += AddLine;
        Driver.AddState("journal", () => s_lines);
        Driver.Add("journal", "journal", (_, _) => Task.FromResult<object?>(TakeAll()));
    }

    /// <summary>Removes expected entries.</summary>
    public static void Forget(Predicate<string> isExpected)
    {
        foreach (string line in TakeAll())
            if (!isExpected(line)) s_lines.Enqueue(line);
    }

    static List<string> TakeAll()
    {
        var lines = new List<string>();
        while (s_lines.TryDequeue(out string? line)) lines.Add(line);
        return lines;
    }

    static void AddLine(JournalLine line)
    {
        if (line.Severity < Severity.Warning || Array.Exists(s_harmless, line.Text.Contains)) return;
        s_lines.Enqueue($"{line.Severity}: {line.Text} [{Driver.LastCommand}]");
    }
}
