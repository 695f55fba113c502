namespace Content;

/// <summary>The features of a face. Age is in years; everything else is about -1 to 1, with 0 as the average.</summary>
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
    /// <summary>Length in metres.</summary>
    public float Beard { get; init; }

    public float Young => Sdf.Ramp(18, 5, Age);
    public float Old => Sdf.Ramp(30, 82, Age);
}
