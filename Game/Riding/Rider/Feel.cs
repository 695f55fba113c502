namespace RiderMotion;

/// <summary>
/// What a rider feels of her horse. Places are seen from the deepest point of the saddle, level and looking ahead as the horse
/// does.
/// </summary>
/// <param name="Saddle">How the saddle itself is turned there.</param>
/// <param name="Tread">Where the right iron hangs on a level saddle.</param>
/// <param name="Crest">Where the neck begins; from there it runs to the poll.</param>
readonly record struct Feel(Quaternion Saddle, Vector3 Tread, Vector3 Crest, Vector3 Poll, Vector3 Bit)
{
    /// <summary>Share of the stride that is done.</summary>
    public float Phase { get; init; }
    /// <summary>How far the saddle is above its usual height.</summary>
    public float Heave { get; init; }
    /// <summary>How far the mouth is ahead of its usual place.</summary>
    public float Nod { get; init; }
    /// <summary>From -1 to 1: where the way turns, to the right.</summary>
    public float Turn { get; init; }
    /// <summary>Degrees to the right that she looks besides.</summary>
    public float Glance { get; init; }
    /// <summary>1 when the left hand holds both reins, over the middle of the neck.</summary>
    public float OneHanded { get; init; }
}
