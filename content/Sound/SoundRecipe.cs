namespace Content.Sounds;

/// <summary>Bakes all sounds except the music.</summary>
sealed class SoundRecipe() : ARecipe("sounds")
{
    public override void Bake(BundleWriter into)
    {
        var shelf = new Shelf(Catalogue.Effects);
        Parallel.ForEach(shelf.Waves, wave => into.Add(wave.Name, wave));
        foreach (var book in (ASoundBook[])[new HorseSounds(shelf), new DaleSounds(shelf), new PlaySounds(shelf)])
            foreach (var sound in book.Events) ASoundBook.Add(into, sound);
    }
}
