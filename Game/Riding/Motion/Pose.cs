namespace HorseMotion;

/// <summary>
/// The pose of a horse: the bends of trunk, neck and tail, and the positions of the hooves. All values are plain numbers, so that poses can
/// be mixed; the joints of the legs are computed from them.
/// </summary>
sealed class Pose
{
    const int Place = Skeleton.Posed, Hooves = Place + 2;
    public const int Size = Hooves + 4 * 3;
    public static readonly Range Trunk = ..Hooves, Everything = ..Size;
    public static Range Leg(Hoof hoof) => (Hooves + (int)hoof * 3)..(Hooves + (int)hoof * 3 + 3);

    public readonly Vector3[] Values = new Vector3[Size];

    /// <summary>
    /// Pitch (nose down), yaw (to the right) and roll (to the left) relative to the parent bone, in radians. For the belly, the pitch is
    /// replaced by its width when breathing; for the upper lip, the roll is replaced by its length.
    /// </summary>
    public ref Vector3 this[Bone bone] => ref Values[(int)bone];

    /// <summary>The offset of the trunk from its position in the standing horse.</summary>
    public ref Vector3 Shift => ref Values[Place];

    /// <summary>The velocity: to the right, turning to the right, and forward.</summary>
    public ref Vector3 Drive => ref Values[Place + 1];

    /// <summary>The tip of the hoof, relative to the point on the ground below the horse.</summary>
    public ref Vector3 Toe(Hoof hoof) => ref Values[Hooves + (int)hoof * 3];

    /// <summary>The pitch of the hoof, the pitch of the pastern, and the yaw of both.</summary>
    public ref Vector3 Tilt(Hoof hoof) => ref Values[Hooves + (int)hoof * 3 + 1];

    /// <summary>
    /// X: the carried weight, in body weights. Y: 1 when the knee is straight, 0 when it bends freely, -1 when the leg is folded. Z: the
    /// roll of the hoof on a side slope.
    /// </summary>
    public ref Vector3 Grip(Hoof hoof) => ref Values[Hooves + (int)hoof * 3 + 2];

    public void Clear() => Array.Clear(Values);

    public void CopyFrom(Pose other) => other.Values.CopyTo(Values, 0);

    public void Add(Pose other, float weight, Range part)
    {
        var (from, count) = part.GetOffsetAndLength(Size);
        for (int i = from; i < from + count; i++)
            Values[i] += other.Values[i] * weight;
    }

    /// <summary>Swaps left and right.</summary>
    public void Mirror()
    {
        for (int i = 0; i < Place; i++) Values[i] *= new Vector3(1, -1, -1);
        Shift.X = -Shift.X;
        Drive *= new Vector3(-1, -1, 1);
        (this[Bone.EarR], this[Bone.EarL]) = (this[Bone.EarL], this[Bone.EarR]);
        Swap(Hoof.RightFore, Hoof.LeftFore);
        Swap(Hoof.RightHind, Hoof.LeftHind);
    }

    void Swap(Hoof right, Hoof left)
    {
        (Toe(right), Toe(left)) = (Toe(left) * new Vector3(-1, 1, 1), Toe(right) * new Vector3(-1, 1, 1));
        (Tilt(right), Tilt(left)) = (Tilt(left) * new Vector3(1, 1, -1), Tilt(right) * new Vector3(1, 1, -1));
        (Grip(right), Grip(left)) = (Grip(left) * new Vector3(1, 1, -1), Grip(right) * new Vector3(1, 1, -1));
    }
}
