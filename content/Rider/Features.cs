namespace Content;

/// <summary>What makes a face its own. Age in years, everything else about -1..1 around the middle.</summary>
record Features(float Age = 30)
{
    public float Width { get; init; }
    public float Jaw { get; init; }
    public float Chin { get; init; }
    public float Cheeks { get; init; }
    public float Nose { get; init; }
    public float Bridge { get; init; }
    public float Wings { get; init; }
    public float Lips { get; init; }
    public float Mouth { get; init; }
    public float Eyes { get; init; }
    public float Tilt { get; init; }
    public float Brows { get; init; }
    public float Ears { get; init; }
    /// <summary>Metres.</summary>
    public float Beard { get; init; }

    public float Young => Sdf.Ramp(18, 5, Age);
    public float Old => Sdf.Ramp(30, 82, Age);
}
