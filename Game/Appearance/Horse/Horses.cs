using HorseMotion;

/// <summary>Builds objects that show horses.</summary>
static class Horses
{
    /// <summary>Builds a horse that shows the record passed to its Init: `Horses.Build(out Horse3DInstanceUI horse)`.</summary>
    public static SceneObject Build<T>(out T horse) where T : Horse3DInstance, new()
    {
        var figure = Figure(horse = new());
        return new("Horse", layer: "Horse") { horse, figure };
    }

    /// <summary>Builds the body of a horse with its animation; hidden until the coat is ready.</summary>
    public static SceneObject Figure(Horse3DInstance horse)
    {
        var character = new ModularCharacter { ApplyParentLayerToVisuals = true };
        var figure = new SceneObject("Figure", layer: "Horse") { character };
        character.SetBaseVisual(HorseTemplates.Body);
        character.ApplyChanges(ignoreWhenDisabled: false);
        horse.TakeBody(character);
        return figure;
    }

    /// <summary>
    /// Builds an animated horse without tack that follows the position of its object. The Animator accepts "Speed" in metres per second and
    /// the other values that HorseMotions names.
    /// </summary>
    [Prefab("Horse")]
    public static SceneObject Build()
    {
        var root = Bones(out var bones);
        var strap = HorseReins.Strap(out var joints);
        var reins = new HorseReins(bones, joints);
        var animator = new Animator { Set = HorseMotions.Set };
        var skin = HorseTemplates.Skin(bones, out var renderer);
        return new("Horse", layer: "Horse")
        {
            animator, new HorseSteps(), root, strap, skin, reins, new HorseFigure(bones, reins, renderer.Materials[0]!),
            new HorseBlink(renderer.Materials[0]!),
            new Springs
            {
                Roots = [bones[(int)Bone.Tail1]], Stiffness = 0.8f, AlongChain = s_softer, Damping = 0.04f, Friction = 0.26f,
                Inertia = 0.2f,
                Weight = 1.2f, Flutter = 0.45f,
                Shapes = { new(bones[(int)Bone.Pelvis], new(0, -0.15f, -0.05f), new(0, -0.8f, -0.05f), 0.28f) },
            },
            new Springs
            {
                Roots = [.. s_locks.Select(first => bones[(int)first])], Stiffness = 0.23f, Damping = 0.045f, Friction = 0.12f,
                // With this weight, the mane of a grazing horse slides towards its ears.
                Weight = 1.4f, Inertia = 0.28f, Flutter = 0.55f, Lift = 0.75f,
            },
            new BaseVisualPrefab
            {
                Prefab = Prefab.Of(Build), ReferenceRenderer = renderer, Animator = animator, DeformationCageData = HorseTemplates.Cage,
                Levels = [(0.72f, 0), (0.28f, 1), (0.09f, 2), (0.004f, 3)],
            },
        };
    }

    static readonly Bone[] s_locks = [Bone.Mane1, Bone.Mane2, Bone.Mane3, Bone.Mane4, Bone.Forelock];
    /// <summary>Stiffness along the tail: the dock is held up, the hair hangs down from it.</summary>
    static readonly Curve s_softer = new((0, 1), (0.25f, 0.5f), (0.5f, 0.1f), (1, 0.04f));

    /// <summary>In the order of Skeleton.</summary>
    public static SceneObject Bones(out Transform[] bones)
    {
        var all = new SceneObject[Skeleton.Bones];
        for (int bone = 0; bone < all.Length; bone++)
        {
            int parent = Skeleton.Parent[bone];
            all[bone] = new(((Bone)bone).ToString(), at: Skeleton.Joint[bone] - (bone == 0 ? default : Skeleton.Joint[parent]),
                layer: "Horse");
        }
        // A separate loop, because a parent can come after its children in the list.
        for (int bone = 1; bone < all.Length; bone++) all[Skeleton.Parent[bone]].Add(all[bone]);
        bones = [.. all.Select(bone => bone.Transform)];
        return all[0];
    }
}
