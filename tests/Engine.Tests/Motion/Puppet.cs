namespace Engine.Tests;

/// <summary>A small skeleton and clips for it: a neck that nods, and a tail.</summary>
static class Puppet
{
    public static SceneObject Body() => new("Hips")
    {
        new SceneObject("Neck", at: new(0, 1, 0)) { new SceneObject("Head") }, new SceneObject("Tail"),
    };

    public static SceneObject New(MotionSet set, out Animator animator)
    {
        var puppet = new SceneObject("Puppet") { new Animator { Set = set }.As(out animator), Body() };
        Scenes.Active.Add(puppet);
        return puppet;
    }

    public static MotionSet Set(params MotionState[] states)
    {
        var layer = new MotionLayer("Body");
        layer.States.AddRange(states);
        return new() { Layers = { layer } };
    }

    /// <summary>Returns a clip in which the neck turns steadily from one angle to another.</summary>
    public static Clip Nod(string name, float length, float from, float to, bool loops = true, string bone = "Hips/Neck") => new()
    {
        Name = name, Length = length, Loops = loops,
        Bones = { new(bone, Rotation: new([0, length], [Pitch(from), Pitch(to)])) },
    };

    public static Quaternion Pitch(float degrees) => Angles.FromEuler(new(degrees, 0, 0));

    /// <summary>Returns the pitch of a bone in degrees.</summary>
    public static float PitchOf(SceneObject puppet, string bone = "Hips/Neck") =>
        Angles.Between(0, Angles.ToEuler(puppet.Transform.Find(bone)!.LocalRotation).X);
}
