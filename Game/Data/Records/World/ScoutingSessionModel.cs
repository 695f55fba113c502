using Quorvik.Core.KVS;

/// <summary>The wild horses that the player has been told of, and how far each has come.</summary>
sealed class ScoutingSessionModel : ARecord
{
    /// <summary>In place of a position that isn't known.</summary>
    public static readonly Vector3 Nowhere = new(float.PositiveInfinity);

    public enum ScoutedHorseState { None, Undiscovered, Found, Befriended, TransferredToRehab }

    [Saved] public RecordList<ScoutedHorse> Horses { get; } = [];
    [Saved] public RecordList<long> TrackedHorseIDs { get; } = [];
    /// <summary>By slot; an empty text for none.</summary>
    [Saved] public RecordList<string> SelectedGachaModifiers { get; } = [];
    [Saved] public string? TrackedCooldownItemID { get; set => Set(ref field, value); }
    [Saved] public Vector3 LastValidPlayerNavMeshPosition { get; set => Set(ref field, value); } = Nowhere;
    [Saved] public Quaternion LastPlayerRotation { get; set => Set(ref field, value); } = Quaternion.Identity;
    [Saved] public bool HasSeenFreeScout { get; set => Set(ref field, value); }
    [Saved] public bool HasSeenBefriendedHorses { get; set => Set(ref field, value); }

    /// <summary>The charms stay in their slots.</summary>
    public void StartNewSession()
    {
        Horses.Clear();
        TrackedHorseIDs.Clear();
        HasSeenFreeScout = HasSeenBefriendedHorses = false;
    }

    public ScoutedHorse AddScoutedHorse(HorseModel horse, float uncertaintyRadius)
    {
        var scouted = new ScoutedHorse { Horse = horse, State = ScoutedHorseState.Undiscovered, UncertaintyRadius = uncertaintyRadius };
        Horses.Add(scouted);
        return scouted;
    }

    /// <summary>One horse at a time.</summary>
    public void TrackHorse(long horseID, bool track)
    {
        if (track) TrackedHorseIDs.Replace([horseID]);
        else TrackedHorseIDs.Remove(horseID);
    }

    public bool IsHorseTracked(long horseID) => TrackedHorseIDs.Contains(horseID);

    public void SelectGachaModifier(int slotIndex, string modifierID)
    {
        while (SelectedGachaModifiers.Count <= slotIndex) SelectedGachaModifiers.Add("");
        SelectedGachaModifiers[slotIndex] = modifierID;
    }

    public sealed class ScoutedHorse : ARecord
    {
        [Saved("Horse")] public HorseModel Horse { get; set => Set(ref field, value); } = new();
        [Saved] public ScoutedHorseState State { get; set => Set(ref field, value); }
        [Saved] public UInt128 SpawnPointID { get; set => Set(ref field, value); }
        [Saved] public Vector3 SpawnPointPosition { get; set => Set(ref field, value); }
        [Saved] public Vector3 LastValidNavMeshPosition { get; set => Set(ref field, value); } = Nowhere;
        [Saved] public Quaternion LastRotation { get; set => Set(ref field, value); } = Quaternion.Identity;
        [Saved] public float UncertaintyRadius { get; set => Set(ref field, value); }
        [Saved("m_uncertaintyCentre")] public Vector3 UncertaintyCenter { get; set => Set(ref field, value); }

        public long ID => Horse.ID;
        /// <summary>Where it is seen on the small map, while it is near.</summary>
        public Vector3 MinimapPosition { get; set; } = Nowhere;

        /// <summary>Where the map shows it: until it is found, in the middle of its circle.</summary>
        public Vector3 Position =>
            State == ScoutedHorseState.Undiscovered ? UncertaintyCenter
            : MinimapPosition != Nowhere ? MinimapPosition
            : LastValidNavMeshPosition != Nowhere ? LastValidNavMeshPosition
            : UncertaintyCenter;

        public void SetUncertainty(Vector3 centre, float radius)
        {
            UncertaintyCenter = centre;
            UncertaintyRadius = MathF.Max(radius, BalancingSettings.Instance.Scouting.UncertaintyRadiusRange.Min);
        }
    }
}
