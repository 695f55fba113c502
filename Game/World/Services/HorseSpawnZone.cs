using System.Security.Cryptography;
using System.Text;
using Quorvik.Core;

/// <summary>Ground where wild horses appear. Will place them.</summary>
sealed class HorseSpawnZone : Component
{
    /// <summary>Whoever looks for a horse looks this far around the middle.</summary>
    const float LeastRadius = 25, RoomAroundCells = 4;

    public required ZoneId ZoneId { get; init; }
    /// <summary>The place that it lies at; missions and lessons know it by this name.</summary>
    public required string TargetName { get; init; }
    /// <summary>The spots on which a horse can stand.</summary>
    public required IReadOnlyList<Vector3> CellPositions { get; init; }
    public int MinSpawnCount { get; init; } = 1;
    public int MaxSpawnCount { get; init; } = 2;

    /// <summary>Saved horses know their zone by it.</summary>
    public UInt128 ID { get; private set; }

    /// <summary>Holds all its spots.</summary>
    public float Radius { get; private set; }

    /// <summary>Stays the same as long as the zone keeps its name.</summary>
    public static UInt128 IDOf(string name) => HashUtils.ByteArrayToHash128(MD5.HashData(Encoding.UTF8.GetBytes(name)));

    protected override void OnCreate()
    {
        ID = IDOf(TargetName);
        Radius = LeastRadius;
        foreach (var cell in CellPositions)
            Radius = MathF.Max(Radius, Vector3.Distance(cell, Transform.Position) + RoomAroundCells);
        SpawnPointManager.Instance.RegisterHorseSpawnPoint(this);
    }

    protected override void OnDestroy()
    {
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.DeregisterHorseSpawnPoint(this);
    }
}
