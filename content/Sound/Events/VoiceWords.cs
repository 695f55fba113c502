namespace Content.Sounds;

/// <summary>Extension methods that define when a voice is played and how parameters change it.</summary>
static class VoiceWords
{
    /// <summary>If this is called several times, all conditions must be met.</summary>
    public static Voice During(this Voice voice, string name, params string[] labels)
    {
        if (voice.When == null) voice.When = (name, labels);
        else voice.AndWhen = [.. voice.AndWhen, (name, labels)];
        return voice;
    }

    /// <summary>Changes the volume with a parameter. Each key consists of a parameter value and a volume.</summary>
    public static Voice Follow(this Voice voice, string name, params (float, float)[] keys)
    {
        voice.Follows = [.. voice.Follows, (name, new(keys), null)];
        return voice;
    }

    /// <summary>Changes volume and pitch with a parameter that is either 0 or 1.</summary>
    public static Voice If(this Voice voice, string name, (float No, float Yes) volume, (float No, float Yes) pitch)
    {
        voice.Follows = [.. voice.Follows, (name, new((0, volume.No), (1, volume.Yes)), new((0, pitch.No), (1, pitch.Yes)))];
        return voice;
    }

    /// <summary>
    /// Reduces the volume by 4 dB while the player befriends a wild horse, so that the music, which shows the progress, can be heard.
    /// </summary>
    public static Voice BesideWildHorse(this Voice voice) => voice.Follow("Befriending", (0, 1), (1, 0.63f));

    public static Voice Gliding(this Voice voice, float seconds)
    {
        voice.Glide = seconds;
        return voice;
    }
}
