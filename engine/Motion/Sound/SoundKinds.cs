namespace Engine;

/// <summary>Registers how sounds are stored in bundles. An event stores the names of its waves, which are separate assets.</summary>
static class SoundKinds
{
    [AtStart]
    static void RegisterKinds()
    {
        FrameHooks.Kind("wave", WaveFile.Write, static file => new Wave(new WaveFile(file)));
        FrameHooks.Kind<SoundEvent>("sound", Write, Read);
    }

    static void Write(BinaryWriter writer, SoundEvent sound)
    {
        writer.Write(sound.Id.ToByteArray());
        writer.Write(sound.Name);
        writer.Write(sound.Group);
        writer.Write(sound.Near);
        writer.Write(sound.Far);
        writer.Write(sound.Most);
        writer.Write(sound.MinGap);
        writer.Write(sound.Late != null);
        if (sound.Late is var (name, from, to, seconds))
        {
            foreach (string text in (ReadOnlySpan<string>)[name.ToString(), from, to]) writer.Write(text);
            writer.Write(seconds);
        }
        writer.Write(sound.Voices.Count);
        foreach (var voice in sound.Voices) Write(writer, voice);
    }

    static SoundEvent Read(ReadOnlyMemory<byte> data, Bundle bundle)
    {
        using var reader = new BinaryReader(new MemoryStream(data.ToArray()));
        var sound = new SoundEvent
        {
            Id = new(reader.ReadBytes(16)), Name = reader.ReadString(), Group = reader.ReadString(),
            Near = reader.ReadSingle(), Far = reader.ReadSingle(), Most = reader.ReadInt32(), MinGap = reader.ReadSingle(),
            Late = reader.ReadBoolean() ? new(reader.ReadString(), reader.ReadString(), reader.ReadString(), reader.ReadSingle()) : null,
        };
        for (int left = reader.ReadInt32(); left > 0; left--) sound.Voices.Add(ReadVoice(reader, bundle));
        if (MainThread.IsCurrent) sound.RegisterNames();
        return sound;
    }

    static void Write(BinaryWriter writer, Voice voice)
    {
        writer.Write(voice.Waves, static (w, wave) => w.Write(wave.Name != "" ? wave.Name
            : throw new ArgumentException("A wave in a bundle needs a name.")));
        writer.Write(voice.Loops);
        writer.Write(voice.OnExit);
        foreach (float number in (ReadOnlySpan<float>)[voice.Volume.Min, voice.Volume.Max, voice.Pitch.Min, voice.Pitch.Max,
            voice.Delay, voice.FadeIn, voice.FadeOut, voice.Every.Min, voice.Every.Max, voice.Spread, voice.Glide]) writer.Write(number);
        writer.Write(voice.Phrasing?.Piece ?? "");
        if (voice.Phrasing is { } phrasing)
            foreach (float[] times in (ReadOnlySpan<float[]>)[phrasing.Bars, phrasing.Starts])
                writer.Write(times, static (w, time) => w.Write(time));
        writer.Write(voice.When?.Name.ToString() ?? "");
        writer.Write(voice.When?.Labels ?? [], static (w, label) => w.Write(label));
        writer.Write(voice.AndWhen, static (w, also) =>
        {
            w.Write(also.Name.ToString());
            w.Write(also.Labels, static (x, label) => x.Write(label));
        });
        writer.Write(voice.Follows, static (w, follow) =>
        {
            w.Write(follow.Name.ToString());
            w.Write(follow.Volume);
            w.Write(follow.Pitch != null);
            if (follow.Pitch != null) w.Write(follow.Pitch);
        });
    }

    static Voice ReadVoice(BinaryReader reader, Bundle bundle)
    {
        var voice = new Voice
        {
            Waves = reader.ReadArray(r => Find(r.ReadString(), bundle)), Loops = reader.ReadBoolean(), OnExit = reader.ReadBoolean(),
            Volume = new(reader.ReadSingle(), reader.ReadSingle()), Pitch = new(reader.ReadSingle(), reader.ReadSingle()),
            Delay = reader.ReadSingle(), FadeIn = reader.ReadSingle(), FadeOut = reader.ReadSingle(),
            Every = new(reader.ReadSingle(), reader.ReadSingle()), Spread = reader.ReadSingle(), Glide = reader.ReadSingle(),
        };
        if (reader.ReadString() is not "" and var piece)
            voice.Phrasing = new(piece, reader.ReadArray(static r => r.ReadSingle()), reader.ReadArray(static r => r.ReadSingle()));
        string name = reader.ReadString();
        string[] labels = reader.ReadArray(static r => r.ReadString());
        if (name != "") voice.When = (name, labels);
        voice.AndWhen = reader.ReadArray(static r => ((NameId)r.ReadString(), r.ReadArray(static x => x.ReadString())));
        voice.Follows = reader.ReadArray(static r => ((NameId)r.ReadString(), r.ReadCurve(), r.ReadBoolean() ? r.ReadCurve() : null));
        return voice;
    }

    static Wave Find(string name, Bundle bundle) =>
        bundle.Load<Wave>(name) ?? throw new InvalidDataException($"its wave {name} is missing");
}
