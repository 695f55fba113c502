using System.Security.Cryptography;
using System.Text;

namespace Content.Sounds;

/// <summary>Base class of the definitions of sound events.</summary>
abstract class ASoundBook(Shelf shelf)
{
    /// <summary>How many seconds an effect fades out if another screen or region interrupts it.</summary>
    const float SoftEnd = 0.5f;

    public abstract IEnumerable<SoundEvent> Events { get; }

    /// <summary>Adds an event to the bundle under its name and under its ID.</summary>
    public static void Add(BundleWriter into, SoundEvent sound)
    {
        into.Add(sound.Name, sound);
        into.Add(sound.Id.ToString(), sound);
    }

    protected static SoundEvent Event(string name, string group, IEnumerable<Voice> voices, float near = 2, float far = 0, int most = 16,
        float gap = 0, LateChange? late = null)
    {
        var id = new Guid(MD5.HashData(Encoding.UTF8.GetBytes(name)));
        var sound = new SoundEvent { Id = id, Name = name, Group = group, Near = near, Far = far, Most = most, MinGap = gap, Late = late };
        sound.Voices.AddRange(voices);
        return sound;
    }

    /// <summary>Plays a random variant of an effect with small differences in volume and pitch.</summary>
    protected Voice Any(string effect, float volume = 1, float delay = 0) =>
        new()
        {
            Waves = shelf[effect], Volume = new(0.85f * volume, volume), Pitch = new(0.97f, 1.03f), Delay = delay, FadeOut = SoftEnd,
        };

    /// <summary>Plays an effect unchanged; for music and menus, which must be in tune.</summary>
    protected Voice Exact(string effect, int take = 0, float volume = 1, float delay = 0) =>
        new() { Waves = [shelf[effect][take]], Volume = volume, Delay = delay, FadeOut = SoftEnd };

    protected Voice Loop(string effect, int take = 0, float volume = 1) =>
        new() { Waves = [shelf[effect][take]], Loops = true, Volume = volume, FadeIn = 0.1f, FadeOut = 0.4f };

    /// <summary>Plays an effect repeatedly, with random pauses and from random directions.</summary>
    protected Voice Sometimes(string effect, float from, float to, float volume = 1) =>
        new()
        {
            Waves = shelf[effect], Every = new(from, to), Volume = new(0.35f * volume, volume), Pitch = new(0.95f, 1.05f), Spread = 0.8f,
            FadeOut = SoftEnd,
        };

    protected Wave[] Takes(string effect, int from, int count) => shelf[effect][from..(from + count)];
}
