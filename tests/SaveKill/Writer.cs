using System.Diagnostics;
using Quorvik.Core.KVS;
using Quorvik.Core.KVS.IO;

/// <summary>Saves without a pause, and prints the number of each completed save.</summary>
static class Writer
{
    const int Chunks = 8, Horses = 300;
    static readonly TimeSpan s_longestLife = TimeSpan.FromMinutes(1);

    sealed class Herd : ARecord
    {
        [Saved] public int Number { get; set => Set(ref field, value); }
        [Saved] public RecordList<string> Names { get; } = [];
    }

    sealed class HerdChunk : AKVSChunk<Herd>;

    public static void Run(string folder)
    {
        using var app = App.Start(new("kill", "1") { Headless = true, DataFolder = folder });
        var save = Open(folder);
        long begin = Stopwatch.GetTimestamp();
        // Ends by itself after some time if it isn't killed.
        for (int number = save.GetInt("number") + 1; Stopwatch.GetElapsedTime(begin) < s_longestLife; number++)
        {
            // The number of chunks alternates, and so does the way of saving: changes to the current save, or another one that replaces it.
            int kept = number % 2 == 0 ? Chunks : Chunks / 2;
            Note(save, number, kept);
            if (number % 4 == 0) Play(save, number, kept);
            else save.Become(CopyOf(number, kept), keepsValues: number % 4 == 1);
            var saving = save.SaveAsync();
            App.Wait(saving);
            if (!saving.Result) return;
            Console.WriteLine(number);
        }
    }

    /// <summary>Returns the number of the save, or null when its parts don't match.</summary>
    public static int? Read(string folder)
    {
        var save = Open(folder);
        int number = save.GetInt("number"), kept = save.GetInt("kept");
        for (ushort i = 1; i <= Chunks; i++)
            if (save.HasCustomChunk(i) != i <= kept || i <= kept && save.GetCustomChunk<HerdChunk>(i).Data.Number != number) return null;
        return save.LostChunks.Count == 0 ? number : null;
    }

    static KeyValueSave Open(string folder) => new(new KeyValueSaveFileStream("CoreSave", folder));

    static void Note(KeyValueSave save, int number, int kept)
    {
        save.SetInt("number", number);
        save.SetInt("kept", kept);
    }

    static void Play(KeyValueSave save, int number, int kept)
    {
        for (ushort i = 1; i <= kept; i++) Change(save.GetCustomChunk<HerdChunk>(i).Data, number);
    }

    /// <summary>Creates a save as it would come from another computer.</summary>
    static HxKeyValueSaveMemoryStream CopyOf(int number, int kept)
    {
        var memory = new HxKeyValueSaveMemoryStream();
        var copy = new KeyValueSave(memory);
        Note(copy, number, kept);
        Play(copy, number, kept);
        copy.SaveTo(memory);
        return memory;
    }

    static void Change(Herd herd, int number)
    {
        herd.Number = number;
        herd.Names.Replace(Enumerable.Range(number, Horses).Select(i => $"Bramble {i * 7919}"));
    }
}
