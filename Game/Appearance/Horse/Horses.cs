using HorseMotion;

namespace Game;

/// <summary>Builds horses.</summary>
static class Horses
{
    /// <summary>A bay that anyone would like to ride.</summary>
    public static readonly HorseLook Bay =
        new(new(Pigment.Bay) { Star = 0.30f, Stripe = 0.13f, Socks = new(0, 0.12f, 0.35f, 0) }) { Tack = new() };

    /// <summary>Coats, builds and manes to begin with, all different.</summary>
    public static readonly HorseLook[] Fine =
    [
        Bay,
        new(new(Pigment.Chestnut) { Stripe = 0.28f, Socks = new(0, 0, 0.3f, 0.4f) }),
        new(new(Pigment.Black) { Star = 0.25f }),
        new(new(Pigment.Chestnut) { Cream = 1, Stripe = 0.16f, Socks = new(0.2f, 0, 0.2f, 0.2f) }),
        new(new(Pigment.Black) { Grey = 0.55f }),
        new(new(Pigment.Bay) { Dun = true, Mealy = 0.5f }) { Shape = new(Pony: 1), Mane = ManeStyle.Hogged },
        new(new(Pigment.Black) { Tobiano = 0.45f, Star = 0.3f, Socks = new(0.6f) }),
        new(new(Pigment.Bay) { Roan = 0.7f, Stripe = 0.35f, Socks = new(0.5f, 0.5f, 0.6f, 0.6f) }) { Shape = new(Draught: 1),
            Feathers = true },
        new(new(Pigment.Bay) { Blanket = 0.35f, Spots = 0.6f }) { Mane = ManeStyle.Short },
        new(new(Pigment.Black) { Silver = true, Star = 0.3f }) { Shape = new(Pony: 1) },
        new(new(Pigment.Bay) { Cream = 1, Sooty = 0.2f }) { Mane = ManeStyle.Short },
        new(new(Pigment.Chestnut) { Cream = 2, Eyes = 0x6F93A8 }),
        new(new(Pigment.Black) { Grey = 0.3f }) { Mane = ManeStyle.Plaited },
        new(new(Pigment.Bay) { Grey = 1, Flecks = 0.35f }),
        new(new(Pigment.Chestnut) { Tobiano = 0.55f, Stripe = 0.3f, Socks = new(0.7f, 0.6f, 0.7f, 0.6f) }) { Shape = new(Pony: 0.6f) },
        new(new(Pigment.Bay) { Frame = 0.3f, Stripe = 0.8f, Eyes = 0x6F93A8 }) { Mane = ManeStyle.Short },
        new(new(Pigment.Black) { Stripe = 0.35f, Socks = new(0.55f, 0.6f, 0.6f, 0.65f) }) { Shape = new(Draught: 1), Feathers = true },
        new(new(Pigment.Chestnut) { Mealy = 1, Stripe = 0.3f }) { Shape = new(Draught: 0.5f) },
    ];

    /// <summary>A horse that shows what it is given to Init: `Horses.Build(out Horse3DInstanceUI horse)`.</summary>
    public static SceneObject Build<T>(out T horse) where T : Horse3DInstance, new() =>
        new("Horse", layer: "Horse") { (horse = new()), Build() };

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
        new Springs
        {
            Roots = [bones[(int)Bone.Tail1]], Stiffness = 0.8f, AlongChain = s_softer, Damping = 0.04f,
            Friction = 0.26f, Inertia = 0.2f, Weight = 1.2f,
            Flutter = 0.45f, Shapes = { new(bones[(int)Bone.Pelvis], new(0, -0.15f, -0.05f), new(0, -0.8f, -0.05f), 0.28f) },
        },
        new Springs
        {
            Roots = [.. s_locks.Select(first => bones[(int)first])], Stiffness = 0.23f, Damping = 0.045f, Friction = 0.12f, Inertia = 0.28f,
            Flutter = 0.55f, Lift = 0.75f,
        },
    };

    static readonly Bone[] s_locks = [Bone.Mane1, Bone.Mane2, Bone.Mane3, Bone.Mane4, Bone.Forelock];
    /// <summary>The dock is carried, the hair only hangs from it.</summary>
    static readonly Curve s_softer = new((0, 1), (0.25f, 0.5f), (0.5f, 0.1f), (1, 0.04f));

    static SceneObject Bones(out Transform[] bones)
    {
        var all = new SceneObject[Skeleton.Bones];
        for (int bone = 0; bone < all.Length; bone++)
        {
            int parent = Skeleton.Parent[bone];
            all[bone] = new(((Bone)bone).ToString(), at: Skeleton.Joint[bone] - (bone == 0 ? default : Skeleton.Joint[parent]),
                layer: "Horse");
        }
        // Parents may come later in the list than their children.
        for (int bone = 1; bone < all.Length; bone++) all[Skeleton.Parent[bone]].Add(all[bone]);
        bones = [.. all.Select(bone => bone.Transform)];
        return all[0];
    }
}
