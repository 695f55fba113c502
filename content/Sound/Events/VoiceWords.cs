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

    public static Voice Gliding(this Voice voice, float seconds)
    {
        voice.Glide = seconds;
        return voice;
    }
}
