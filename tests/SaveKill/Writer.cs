using System.Diagnostics;
using Quorvik.Core.KVS;

/// <summary>Saves without a pause, and tells the number of each save that is finished.</summary>
static class Writer
{
    const int Chunks = 8, Horses = 300;
    static readonly TimeSpan s_longestLife = TimeSpan.FromMinutes(1);

    sealed class Herd : ARecord
    {
        [Saved] public int Number { get; set => Set(ref field, value); }
        [Saved] public RecordList<string> Names { get; } = [];
    }

    public static void Run(string folder)
    {
        using var app = App.Start(new("kill", "1") { Headless = true, DataFolder = folder });
        var save = Open(folder);
        long begin = Stopwatch.GetTimestamp();
        // It also ends when nobody comes to kill it.
        for (int number = save.GetInt("number") + 1; Stopwatch.GetElapsedTime(begin) < s_longestLife; number++)
        {
            save.SetInt("number", number);
            for (ushort i = 1; i <= Chunks; i++) Change(save.GetCustomChunk<Herd>(i), number);
            var saving = save.SaveAsync();
            App.Wait(saving);
            if (!saving.Result) return;
            Console.WriteLine(number);
        }
    }

    /// <summary>Null when the save is not all of one piece.</summary>
    public static int? Read(string folder)
    {
        var save = Open(folder);
        int number = save.GetInt("number");
        for (ushort i = 1; i <= Chunks; i++)
            if (save.GetCustomChunk<Herd>(i).Number != number) return null;
        return save.LostChunks.Count == 0 ? number : null;
    }

    static KeyValueSave Open(string folder) => new(new KeyValueSaveFileStream("CoreSave", folder));

    static void Change(Herd herd, int number)
    {
        herd.Number = number;
        herd.Names.Replace(Enumerable.Range(number, Horses).Select(i => $"Bramble {i * 7919}"));
    }
}
