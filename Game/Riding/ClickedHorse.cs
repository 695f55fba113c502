using Bone = HorseMotion.Bone;
using Skeleton = HorseMotion.Skeleton;

/// <summary>Finds out whether the player has clicked on a horse, and lets the horse answer.</summary>
static class ClickedHorse
{
    /// <summary>Height of the horse's middle above the ground, in metres.</summary>
    const float Middle = 1.1f;
    /// <summary>How near to that middle a click has to be, in metres.</summary>
    const float Body = 0.95f;
    /// <summary>How near to the neck or to the head a click has to be, in metres.</summary>
    const float Neck = 0.45f;

    static readonly NameId s_greet = "Greet";

    public static bool IsHit(Ray click, Animator horse) => click.DistanceTo(horse.Transform.Position + Vector3.UnitY * Middle) < Body
        || click.DistanceTo(Place(horse, Bone.Neck2)) < Neck || click.DistanceTo(Place(horse, Bone.Head)) < Neck;

    /// <summary>The horse nickers and nods.</summary>
    public static void Greet(Animator horse)
    {
        horse.Fire(s_greet);
        Audio.Once(GameSounds.Find(GameSounds.Nicker));
    }

    static Vector3 Place(Animator horse, Bone bone) => horse.Transform.Find(Skeleton.Path[(int)bone])!.Position;
}
