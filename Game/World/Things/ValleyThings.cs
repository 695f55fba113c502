/// <summary>Shows everything that stands in the valley for good, and makes it solid.</summary>
sealed class ValleyThings : Component
{
    /// <summary>Beyond this square nobody rides, so nothing needs to be solid there.</summary>
    const float SolidHalf = 556;

    readonly List<InstanceSet> m_sets = [];

    protected override void OnCreate()
    {
        var kinds = Props.Kinds;
        var places = new List<Matrix4x4>[kinds.Length];
        for (int i = 0; i < places.Length; i++) places[i] = [];
        foreach (var spot in Bundle.Get<ThingSpot[]>("Valley/Spots"))
        {
            places[spot.Kind].Add(spot.Matrix);
            if (MathF.Max(MathF.Abs(spot.Place.X), MathF.Abs(spot.Place.Z)) < SolidHalf) Owner.Add(Props.Solid(kinds[spot.Kind], spot));
        }
        for (int i = 0; i < kinds.Length; i++)
            if (places[i].Count > 0) m_sets.Add(Show(kinds[i], places[i]));
    }

    protected override void OnDestroy()
    {
        foreach (var set in m_sets) set.Dispose();
    }

    static InstanceSet Show(ThingKind kind, List<Matrix4x4> places)
    {
        float far = kind.Reaches[^1];
        var set = new InstanceSet(Prefab.Of(() => Props.Visible(kind)),
            new(far, MathF.Min(far * 0.06f, 8), kind.Shadows, FarCard: kind.HasFarCard));
        set.Set([.. places]);
        return set;
    }
}
