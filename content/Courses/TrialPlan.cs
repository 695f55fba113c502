using Content.Valley;
using static Content.Valley.Things;

namespace Content.Courses;

/// <summary>What is set out along the way of a time trial; the way itself is the map's.</summary>
/// <param name="Gates">The last of them is the finish.</param>
sealed record TrialPlan(string Id, int Gates)
{
    /// <summary>The course whose way it takes.</summary>
    public string Way { get; init; } = Id;
    /// <summary>At the end of the line it turns, to come back the way it went.</summary>
    public bool ComesBack { get; init; }
    /// <summary>Metres that are left out at the beginning, where it leads through thick wood to the trail.</summary>
    public int Skips { get; init; }
    /// <summary>Fences, each somewhere behind the gate of that number, counted from 1.</summary>
    public (int After, Thing Kind)[] Jumps { get; init; } = [];
    public bool HasLamps { get; init; }
    /// <summary>It leads over logs that lie across the trail, and not round them.</summary>
    public bool LeapsLogs { get; init; }
    /// <summary>Where the result is shown, and the heading in which the rider is looked at; found by itself without one.</summary>
    public Vector3 Stage { get; init; }

    public static readonly TrialPlan[] All =
    [
        new("first_trial", 6) { Way = "breakfast_round" },
        new("breakfast_round", 10) { ComesBack = true },
        new("lark_dash", 8) { Jumps = [(2, Poles), (5, Brushwood)] },
        new("two_fords", 10) { Jumps = [(7, Poles)], LeapsLogs = true },
        new("long_bends", 8) { Jumps = [(4, Brushwood)] },
        new("birch_slalom", 9),
        new("dark_mile", 11) { HasLamps = true, Skips = 34 },
        new("toll_and_back", 14) { ComesBack = true },
        new("herons_edge", 11) { Jumps = [(3, Trunk), (8, Poles)] },
        new("lamplighter", 9),
        new("grumble_stairs", 12),
    ];
}
