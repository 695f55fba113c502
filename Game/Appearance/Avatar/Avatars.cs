using RiderMotion;

namespace Game;

/// <summary>Builds people.</summary>
static class Avatars
{
    /// <summary>What they are made of and can wear.</summary>
    public static readonly string[] Bundles = ["rider", "hair", "tops", "jackets", "legwear", "footwear", "hosiery", "neckwear",
        "headwear"];

    /// <summary>Fit to be seen on a horse anywhere.</summary>
    public static readonly AvatarLook Rider = new()
    {
        Clothes =
        [
            new("Shirt", 0xF4F1EA) { Weave = Weave.Stripes, Second = 0x7F9DB8 }, new("QuiltedVest", 0x365750, 0x223733),
            new("Breeches", 0xD9CBB0, 0xB7A583),
            new("TallBoots", 0x271D19, 0x171210), new("Gloves", 0x2E2420), new("Helmet", 0x26302F, 0x8FAF98),
        ],
    };

    [Prefab("Avatar")]
    public static SceneObject Build() => Build(Rider);

    /// <summary>A person who stands where her object is, at ease.</summary>
    public static SceneObject Build(AvatarLook look, bool isPortrait = false) => new("Avatar", layer: "Horse")
    {
        Bones(out var bones), new AvatarBody(look, bones) { IsPortrait = isPortrait }, new AvatarGestures(),
        new Springs
        {
            Roots = [bones[(int)Bone.HairTop]], Stiffness = 0.30f, Damping = 0.035f, Inertia = 0.4f, Weight = 1.8f,
            Shapes = { new(bones[(int)Bone.Chest], new(0, -0.10f, 0.08f), new(0, 0.05f, 0.08f), 0.195f) },
        },
    };

    /// <summary>Puts a person on a horse; she rides it from then on.</summary>
    public static SceneObject Mount(SceneObject horse, AvatarLook look)
    {
        var rider = Build(look);
        Transform Bone(HorseMotion.Bone bone) => horse.Transform.Find(HorseMotion.Skeleton.Path[(int)bone])!;
        rider.Add(new RiderSeat
        {
            Rider = rider.Get<AvatarBody>()!, Horse = horse.Get<HorseMotion.HorseSteps>()!, Tack = horse.Get<HorseBody>()!,
            Saddle = Bone(HorseMotion.Bone.Seat), Poll = Bone(HorseMotion.Bone.Head),
            LeftIron = Bone(HorseMotion.Bone.StirrupL), RightIron = Bone(HorseMotion.Bone.StirrupR),
        });
        horse.Get<HorseBody>()!.IsRidden = true;
        horse.Add(rider);
        return rider;
    }

    static SceneObject Bones(out Transform[] bones)
    {
        var all = new SceneObject[Skeleton.Bones];
        for (int bone = 0; bone < all.Length; bone++)
        {
            int parent = (int)Skeleton.Parent[bone];
            all[bone] = new(Skeleton.Names[bone], at: Skeleton.Joint[bone] - (bone == 0 ? default : Skeleton.Joint[parent]),
                layer: "Horse");
            if (bone > 0) all[parent].Add(all[bone]);
        }
        bones = [.. all.Select(bone => bone.Transform)];
        return all[0];
    }
}
