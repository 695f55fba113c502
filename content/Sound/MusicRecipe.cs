namespace Content.Sounds;

/// <summary>All music. It stays on the disk and is read while it plays.</summary>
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
