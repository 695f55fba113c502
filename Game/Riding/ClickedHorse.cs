using HorseMotion;
using Bone = HorseMotion.Bone;
using Skeleton = HorseMotion.Skeleton;

/// <summary>Finds out whether the player has clicked on a horse.</summary>
static class ClickedHorse
{
    /// <summary>Height of the horse's middle above the ground, and how near to it, to the neck and to the head a click has to be, in metres.</summary>
    const float Middle = 1.1f, Body = 0.95f, Neck = 0.45f;

    public static bool IsHit(Ray click, Animator horse) => click.DistanceTo(horse.Transform.Position + Vector3.UnitY * Middle) < Body
        || click.DistanceTo(Place(horse, Bone.Neck2)) < Neck || click.DistanceTo(Place(horse, Bone.Head)) < Neck;

    static Vector3 Place(Animator horse, Bone bone) => horse.Transform.Find(Skeleton.Path[(int)bone])!.Position;
}
