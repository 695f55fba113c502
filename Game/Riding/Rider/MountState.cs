namespace RiderMotion;

/// <summary>
/// The state of the horse that the rider's pose depends on. Positions are relative to the deepest point of the saddle, in a frame that is
/// level and faces the horse's direction.
/// </summary>
/// <param name="Saddle">The rotation of the saddle in that frame.</param>
/// <param name="Tread">Position of the right stirrup tread if the saddle is level.</param>
/// <param name="Crest">Position where the neck begins; it runs from there to the poll.</param>
readonly record struct MountState(Quaternion Saddle, Vector3 Tread, Vector3 Crest, Vector3 Poll, Vector3 Bit)
{
    /// <summary>The part of the current stride that is completed, from 0 to 1.</summary>
    public float Phase { get; init; }
    /// <summary>How far the saddle is above its average height.</summary>
    public float Heave { get; init; }
    /// <summary>How far the horse's mouth is ahead of its average position.</summary>
    public float Nod { get; init; }
    /// <summary>How sharply the horse turns, from -1 (left) to 1 (right).</summary>
    public float Turn { get; init; }
    /// <summary>Degrees that the rider looks to the right in addition to the turn.</summary>
    public float Glance { get; init; }
    /// <summary>1 if the left hand holds both reins above the middle of the neck, -1 if the right hand does.</summary>
    public float OneHanded { get; init; }
}
