using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// Writes the log and the positions of everything animated to a file, frame by frame. With --fixed-step, the same commands must give the
/// same file in every run.
/// </summary>
static partial class Trace
{
    static readonly List<Animator> s_moved = [];
    static StreamWriter? s_file;

    public static void Add()
    {
        Driver.Add("trace", "trace FILE|off", static words =>
        {
            string file = words.Rest();
            End();
            if (file == "off") return;
            s_file = new(file);
            Journal.Written += AddLine;
            WriteMoves(s_file).Forget();
        });
    }

    [AtStart]
    static void End()
    {
        Journal.Written -= AddLine;
        s_file?.Dispose();
        s_file = null;
    }

    static void AddLine(JournalLine line)
    {
        string text = Chances().Replace(line.Text, "#");
        // Locked, because other threads write log messages too.
        if (s_file is { } file) lock (file) file.WriteLine($"{line.Frame} {line.Severity}: {text}");
    }

    /// <summary>
    /// Matches numbers and IDs, which differ between installations, as do the sizes of compressed files that contain them.
    /// </summary>
    [GeneratedRegex("…\\w+|[0-9a-f-]*[0-9][0-9a-f-]*")]
    private static partial Regex Chances();

    static async Task WriteMoves(StreamWriter file)
    {
        while (s_file == file)
        {
            Scenes.FindAll(s_moved);
            lock (file)
                foreach (var animator in s_moved)
                {
                    var (at, forward) = (animator.Transform.Position, animator.Transform.Forward);
                    file.WriteLine(string.Create(CultureInfo.InvariantCulture,
                        $"{Clock.Frame} {animator.Owner.Name} {at.X:R} {at.Y:R} {at.Z:R} {forward.X:R} {forward.Z:R}"));
                }
            s_moved.Clear();
            await Loop.NextFrame();
        }
    }
}
