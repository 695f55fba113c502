/// <summary>The build and movements of a kind of animal: everything that its body needs in addition to the mesh.</summary>
sealed class AnimalFrame
{
    /// <summary>In the order of the feet in a pose.</summary>
    public static readonly AnimalBone[] Legs = [AnimalBone.Fore1R, AnimalBone.Fore1L, AnimalBone.Hind1R, AnimalBone.Hind1L];

    readonly Lazy<float> m_feedingBow;

    /// <param name="measures">
    /// The baked values: all joints, the mouth, and finally the length of the trunk and the metres per centimetre.
    /// </param>
    public AnimalFrame(AnimalHabits habits, Vector3[] measures)
    {
        (Habits, Joint, Mouth) = (habits, measures[..AnimalBones.Count], measures[AnimalBones.Count]);
        (Size, Unit) = (measures[^1].X, measures[^1].Y);
        m_feedingBow = new(() => AnimalMoves.FindBow(this));
    }

    public AnimalHabits Habits { get; }
    /// <summary>Positions in the standing animal, in metres.</summary>
    public Vector3[] Joint { get; }
    public Vector3 Mouth { get; }
    /// <summary>Length of the trunk in metres.</summary>
    public float Size { get; }
    public float Unit { get; }

    public bool HasWings => Habits.Way == AnimalMovement.Flies;
    public bool IsBiped => HasWings;
    public bool HasLegs => Habits.Way is AnimalMovement.Walks or AnimalMovement.Flies;
    /// <summary>How far the animal must bow for its mouth to touch the ground; calculated when it is needed.</summary>
    public float FeedingBow => m_feedingBow.Value;
    /// <summary>Height of the hips above the ground in metres.</summary>
    public float LegLength => Joint[(int)AnimalBone.Hind1R].Y;
}

enum AnimalMovement { Walks, Flies, Swims }

/// <summary>The numbers that describe how a kind of animal walks, flies or swims.</summary>
sealed record AnimalHabits(AnimalMovement Way, params AnimalGait[] Gaits)
{
    /// <summary>Wing or tail beats per second.</summary>
    public float Beats { get; init; }
    /// <summary>Normal speed in the air or water, in metres per second.</summary>
    public float Cruise { get; init; }
    /// <summary>The share of the flight in which it glides.</summary>
    public float Glide { get; init; }
    /// <summary>Bend of neck, nape and head in flight, and the position of the feet in centimetres.</summary>
    public Vector3 FlyingNeck { get; init; }
    public Vector3 FlyingFeet { get; init; }
    /// <summary>It sits up on its hind legs to look around.</summary>
    public bool SitsUp { get; init; }
    /// <summary>It sits on water.</summary>
    public bool Floats { get; init; }
    /// <summary>It sits on something that isn't ground.</summary>
    public bool Perches { get; init; }
    /// <summary>The shares of the time on the ground that it spends feeding and preening; the rest of the time it looks around.</summary>
    public float Feeds { get; init; } = 0.4f;
    public float Preens { get; init; }
}
