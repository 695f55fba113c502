using System.Collections.Concurrent;

namespace Content.Sounds;

/// <summary>Bakes the music. It is streamed from the disk while it plays.</summary>
sealed class MusicRecipe() : ARecipe("music")
{
    /// <summary>How many pieces are rendered at once. Each needs up to a gigabyte of memory and keeps three cores busy.</summary>
    const int AtOnce = 3;

    public override void Bake(BundleWriter into)
    {
        // The longest pieces come first, so that the end doesn't wait for one of them.
        var pieces = Partitioner.Create(Pieces.All.OrderByDescending(piece => new Score(piece).Seconds),
            EnumerablePartitionerOptions.NoBuffering);
        var records = pieces.AsParallel().WithDegreeOfParallelism(AtOnce).Select(piece => (Piece: piece, Record: new Record(piece)))
            .ToDictionary(one => one.Piece, one => one.Record);
        var fanfares = new Shelf(Catalogue.Fanfares);
        Parallel.ForEach([.. records.Values.SelectMany(record => record.Stems), .. fanfares.Waves], (Wave wave) =>
            into.Add(wave.Name, wave));
        foreach (var sound in new MusicSounds(fanfares, records).Events) ASoundBook.Add(into, sound);
    }
}
