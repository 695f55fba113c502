/// <summary>Plays riding sounds in a film, where they are audible everywhere, even while the sounds of rides are muted.</summary>
static class FilmSounds
{
    static readonly Dictionary<string, SoundEvent> s_all = [];

    /// <param name="name">A name from GameSounds.</param>
    public static void Play(string name, params ReadOnlySpan<SoundValue> values) => Audio.Once(Of(name), null, values);

    static SoundEvent? Of(string name)
    {
        if (s_all.TryGetValue(name, out var known)) return known;
        if (GameSounds.Find(name) is not { } sound) return null;
        var own = new SoundEvent { Name = "Film " + name, Group = "SFX" };
        own.Voices.AddRange(sound.Voices);
        return s_all[name] = own;
    }

    [AtStart]
    static void Reset() => s_all.Clear();
}
