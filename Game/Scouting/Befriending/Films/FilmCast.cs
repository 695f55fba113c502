using HorseMotion;
using RiderMotion;

/// <summary>The actors of a cinematic: the wild horse, the ridden horse and its rider.</summary>
sealed class FilmCast(Horse3DInstance ridden, Horse3DInstance wild, AvatarGestures? rider)
{
    public Horse3DInstance Ridden => ridden;
    public Horse3DInstance Wild => wild;
    public AvatarGestures? Rider => rider;
    public HorseNose RiddenNose { get; } = HorseNose.Of(ridden);
    public HorseNose WildNose { get; } = HorseNose.Of(wild);
    /// <summary>The size of the ridden horse relative to a normal riding horse.</summary>
    public float RiddenSize => ridden.Figure.Proportions.Frame.Size;
    public float WildSize => wild.Figure.Proportions.Frame.Size;

    /// <summary>Starts an animation of a horse at once, without a blend, for the first frame after a cut.</summary>
    public static void Begin(Horse3DInstance horse, string state)
    {
        horse.Animator?.Play(state);
        horse.Figure.Owner.Get<HorseSteps>()?.ResetHooves();
    }

    /// <summary>Returns a position on the wild horse's mane, from 0 behind the ears to 1 at the middle of the neck.</summary>
    public Vector3 Mane(float share)
    {
        var bones = wild.Figure.Bones;
        return Vector3.Lerp(bones[(int)HorseMotion.Bone.Mane1].Position, bones[(int)HorseMotion.Bone.Mane2].Position, share);
    }

    /// <summary>Ends all movements in which horses or rider touch something.</summary>
    public void LetGo()
    {
        RiddenNose.LetGo(0.6f);
        WildNose.LetGo(0.6f);
        if (rider == null) return;
        rider.Play(Gesture.None, 0);
    }
}
