using HorseMotion;

namespace Game;

/// <summary>Builds horses.</summary>
static class Horses
{
    /// <summary>A bay that anyone would like to ride.</summary>
    public static readonly HorseLook Bay = new(new(Pigment.Bay) { Star = 0.30f, Stripe = 0.13f, Socks = new(0, 0.12f, 0.35f, 0) });

    [Prefab("Horse")]
    public static SceneObject Build() => Build(Bay);

    /// <summary>
    /// A horse that stands where its object is and goes where that goes. Its Animator answers "Speed" in metres a second,
    /// and all else that HorseMotions names.
    /// </summary>
    public static SceneObject Build(HorseLook look) => new("Horse", layer: "Horse")
    {
        new Animator { Set = HorseMotions.Set },
        new HorseSteps(),
        Bones(out var bones),
        new HorseBody(look, bones),
    };

    static SceneObject Bones(out Transform[] bones)
    {
        var all = new SceneObject[Skeleton.Bones];
        for (int bone = 0; bone < all.Length; bone++)
        {
            int parent = Skeleton.Parent[bone];
            all[bone] = new(((Bone)bone).ToString(), at: Skeleton.Joint[bone] - (bone == 0 ? default : Skeleton.Joint[parent]), layer: "Horse");
        }
        // Parents may come later in the list than their children.
        for (int bone = 1; bone < all.Length; bone++) all[Skeleton.Parent[bone]].Add(all[bone]);
        bones = [.. all.Select(bone => bone.Transform)];
        return all[0];
    }
}
