/// <summary>Measures 24 horses with riders, ten animals, and 64 sounds.</summary>
static class MotionSpeeds
{
    const int Horse = 90, Rider = 60, Animal = 30;

    public static void Run()
    {
        using var app = App.Start(new("speeds", "1") { Headless = true, DataFolder = Directory.CreateTempSubdirectory().FullName });
        Poses();
        Sounds();
    }

    static void Poses()
    {
        MotionSet horses = Set(Horse), riders = Set(Rider), animals = Set(Animal);
        var herd = new SceneObject("Herd");
        for (int i = 0; i < 24; i++) herd.Add(Body(horses, Horse, Body(riders, Rider)));
        for (int i = 0; i < 10; i++) herd.Add(Body(animals, Animal));
        Scenes.Active.Add(herd);
        float speed = 0;
        var all = new List<Animator>();
        herd.GetAllBelow(all);
        Speed.Measure("all poses of 24 horses with riders and 10 animals", 1.5, () =>
        {
            speed = (speed + 0.05f) % 9;
            foreach (var animator in all) animator.SetValue("Speed", speed);
            App.Frame();
        });
        var first = all[0];
        AnimationPoseLayer[] pose = [new(Clip("Portrait", Horse, 1), 10)];
        Speed.Measure("a pose held for a portrait", 0.1, () => first.Hold(pose));
        first.LetGo();
        Speed.Measure("binding a new skeleton", 0.2, () =>
        {
            first.Transform[0].Owner.Destroy();
            first.Owner.Add(Bones(Horse));
            first.Prepare();
        });
        herd.Destroy();
        App.Frame();
    }

    static void Sounds()
    {
        var samples = new float[48000];
        for (int i = 0; i < samples.Length; i++) samples[i] = 0.01f * MathF.Sin(i * 0.05f);
        var wind = new SoundEvent
        {
            Name = "Wind", Most = 64, Voices = { new() { Waves = [new(samples)], Loops = true, Pitch = new(0.7f, 1.3f) } },
        };
        for (int i = 0; i < 64; i++) Sound.New(wind)!.Play();
        // Mixing may take a tenth of the time that the sound lasts.
        Speed.Measure("a frame with 64 voices, mixed on the spot", 1.6, static () => App.Frame());
        var hoof = new SoundEvent { Name = "Hoof", Far = 60, Most = 24, Voices = { new() { Waves = [new(samples.AsSpan(0, 4800))] } } };
        Speed.Measure("the same with three hoof beats more", 1.6, () =>
        {
            for (int i = 0; i < 3; i++) Audio.Once(hoof, new Vector3(i, 0, 0));
            App.Frame();
        });
    }

    /// <summary>Five gaits that are blended by speed, and two layers above them.</summary>
    static MotionSet Set(int bones)
    {
        var gaits = new Blend("Speed") { { 0, Clip("Stand", bones, 4) }, { 1.6f, Clip("Walk", bones, 1.1f) },
            { 3.6f, Clip("Trot", bones, 0.74f) },
            { 5.5f, Clip("Canter", bones, 0.59f) }, { 9, Clip("Gallop", bones, 0.46f) } };
        return new()
        {
            Layers =
            {
                new("Body") { States = { new("Move", gaits) } },
                new("Neck") { Weight = 0.5f, States = { new("Look", Clip("Look", bones, 3)) } },
                new("Breath") { Adds = true, States = { new("Breathe", Clip("Breathe", bones, 2)) } },
            },
        };
    }

    static Clip Clip(string name, int bones, float length)
    {
        float[] times = [.. Enumerable.Range(0, 21).Select(key => key * length / 20)];
        var clip = new Clip { Name = name, Length = length, Loops = true };
        for (int i = 0; i < bones; i++)
            clip.Bones.Add(new(PathOf(i), Rotation: new(times,
                [.. times.Select(time => Angles.FromEuler(new(10 * MathF.Sin(time / length * MathF.Tau + i), 0, 0)))])));
        return clip;
    }

    static SceneObject Body(MotionSet set, int bones, SceneObject? on = null) =>
        new("Body") { new Animator { Set = set }, Bones(bones), on };

    /// <summary>Creates chains of ten bones, similar to legs, necks and tails.</summary>
    static SceneObject Bones(int count)
    {
        var root = new SceneObject("Root");
        var last = root;
        for (int i = 1; i < count; i++)
        {
            var bone = new SceneObject($"B{i}", at: new(0, 0.1f, 0));
            (i % 10 == 1 ? root : last).Add(bone);
            last = bone;
        }
        return root;
    }

    static string PathOf(int bone)
    {
        string path = "Root";
        for (int i = (bone - 1) / 10 * 10 + 1; bone > 0 && i <= bone; i++) path += $"/B{i}";
        return path;
    }
}
