namespace Content.Sounds;

/// <summary>Bakes the music. It is streamed from the disk while it plays.</summary>
sealed class MusicRecipe() : ARecipe("music")
{
    public override void Bake(BundleWriter into)
    {
        var records = Pieces.All.AsParallel().Select(piece => (Piece: piece, Record: new Record(piece)))
            .ToDictionary(one => one.Piece, one => one.Record);
        var fanfares = new Shelf(Catalogue.Fanfares);
        Parallel.ForEach([.. records.Values.SelectMany(record => record.Stems), .. fanfares.Waves], (Wave wave) =>
            into.Add(wave.Name, wave));
        foreach (var sound in new MusicSounds(fanfares, records).Events) ASoundBook.Add(into, sound);
    }
}
