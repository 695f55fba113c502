namespace Content.Sounds;

/// <summary>Says in a word when a voice is heard and what bends it.</summary>
static class VoiceWords
{
    /// <summary>Said twice, both must fit.</summary>
    public static Voice During(this Voice voice, string name, params string[] labels)
    {
        if (voice.When == null) voice.When = (name, labels);
        else voice.AndWhen = [.. voice.AndWhen, (name, labels)];
        return voice;
    }

    /// <summary>Volume by a number, in keys of number and volume.</summary>
    public static Voice Follow(this Voice voice, string name, params (float, float)[] keys)
    {
        voice.Follows = [.. voice.Follows, (name, new(keys), null)];
        return voice;
    }

    /// <summary>Volume and pitch by a number that is 0 or 1.</summary>
    public static Voice If(this Voice voice, string name, (float No, float Yes) volume, (float No, float Yes) pitch)
    {
        voice.Follows = [.. voice.Follows, (name, new((0, volume.No), (1, volume.Yes)), new((0, pitch.No), (1, pitch.Yes)))];
        return voice;
    }

    /// <summary>4 dB softer while the player befriends a wild horse, so that the music tells how near it is.</summary>
    public static Voice BesideWildHorse(this Voice voice) => voice.Follow("Befriending", (0, 1), (1, 0.63f));

    public static Voice Gliding(this Voice voice, float seconds)
    {
        voice.Glide = seconds;
        return voice;
    }
}
