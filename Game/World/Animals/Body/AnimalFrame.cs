/// <summary>How one kind of animal is built and how it moves: all that its body needs besides the mesh.</summary>
sealed class AnimalFrame
{
    /// <summary>By the numbers of feet in a pose.</summary>
    public static readonly AnimalBone[] Legs = [AnimalBone.Fore1R, AnimalBone.Fore1L, AnimalBone.Hind1R, AnimalBone.Hind1L];

    readonly Lazy<float> m_feedingBow;

    /// <param name="measures">As baked: all joints, the mouth, then the trunk's length and the metres of one centimetre.</param>
    public AnimalFrame(AnimalHabits habits, Vector3[] measures)
    {
        (Habits, Joint, Mouth) = (habits, measures[..AnimalBones.Count], measures[AnimalBones.Count]);
        (Size, Unit) = (measures[^1].X, measures[^1].Y);
        m_feedingBow = new(() => AnimalMoves.FindBow(this));
    }

    public AnimalHabits Habits { get; }
    /// <summary>Of the standing animal, in metres.</summary>
    public Vector3[] Joint { get; }
    public Vector3 Mouth { get; }
    /// <summary>Metres of trunk.</summary>
    public float Size { get; }
    public float Unit { get; }

    public bool HasWings => Habits.Way == AnimalWay.Flies;
    public bool IsBiped => HasWings;
    public bool HasLegs => Habits.Way is AnimalWay.Walks or AnimalWay.Flies;
    /// <summary>How far it must bow for its mouth to touch the ground: that is found, not given.</summary>
    public float FeedingBow => m_feedingBow.Value;
    /// <summary>Metres from the hip to the ground.</summary>
    public float LegLength => Joint[(int)AnimalBone.Hind1R].Y;
}

enum AnimalWay { Walks, Flies, Swims }

/// <summary>How a kind of animal goes, flies or swims, in numbers.</summary>
sealed record AnimalHabits(AnimalWay Way, params AnimalGait[] Gaits)
{
    /// <summary>Strokes of wing or tail in a second.</summary>
    public float Beats { get; init; }
    /// <summary>Metres a second at ease in air or water.</summary>
    public float Cruise { get; init; }
    /// <summary>Share of the flight that it glides.</summary>
    public float Glide { get; init; }
    /// <summary>How neck, nape and head bow in flight, and where the feet are held (centimetres).</summary>
    public Vector3 FlyingNeck { get; init; }
    public Vector3 FlyingFeet { get; init; }
    /// <summary>Sits up on its hind legs to look around.</summary>
    public bool SitsUp { get; init; }
    /// <summary>Sits on water.</summary>
    public bool Floats { get; init; }
    /// <summary>Sits on something that is no ground.</summary>
    public bool Perches { get; init; }
    /// <summary>Shares of the time on the ground that it eats and preens; the rest it looks about.</summary>
    public float Feeds { get; init; } = 0.4f;
    public float Preens { get; init; }
}
