using Quorvik.Core.KVS;

/// <summary>The wild horses from the last scouting, and the state of each.</summary>
sealed class ScoutingSessionModel : ARecord
{
    /// <summary>Stands for an unknown position.</summary>
    public static readonly Vector3 Nowhere = new(float.PositiveInfinity);

    public enum ScoutedHorseState { None, Undiscovered, Found, Befriended, TransferredToRehab }

    [Saved] public RecordList<ScoutedHorse> Horses { get; } = [];
    [Saved] public RecordList<long> TrackedHorseIDs { get; } = [];
    /// <summary>One charm per slot; empty for none.</summary>
    [Saved] public RecordList<string> SelectedGachaModifiers { get; } = [];
    [Saved] public string? TrackedCooldownItemID { get; set => Set(ref field, value); }
    [Saved] public Vector3 LastValidPlayerNavMeshPosition { get; set => Set(ref field, value); } = Nowhere;
    [Saved] public Quaternion LastPlayerRotation { get; set => Set(ref field, value); } = Quaternion.Identity;
    [Saved] public bool HasSeenFreeScout { get; set => Set(ref field, value); }
    [Saved] public bool HasSeenBefriendedHorses { get; set => Set(ref field, value); }

    /// <summary>The selected charms stay.</summary>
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

    /// <summary>Only one horse can be tracked at a time.</summary>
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
        /// <summary>The position on the minimap while the horse is near.</summary>
        public Vector3 MinimapPosition { get; set; } = Nowhere;

        /// <summary>The position on the map: the centre of the search circle until the horse is found.</summary>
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
