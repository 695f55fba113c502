using Content.Valley;
using static Content.Valley.Things;

namespace Content.Courses;

/// <summary>The plan of a time trial. Its path is defined in the valley's map.</summary>
/// <param name="Gates">The last gate is the finish.</param>
sealed record TrialPlan(string Id, int Gates)
{
    /// <summary>The path turns around at its end and returns the same way.</summary>
    public bool ComesBack { get; init; }
    /// <summary>Metres that are left out at the beginning, where the path leads through dense wood to the trail.</summary>
    public int Skips { get; init; }
    /// <summary>The length of the path in metres up to where it turns around; 0 for all of it.</summary>
    public int Until { get; init; }
    /// <summary>Fences, each with the number of the gate behind which it stands (from 1).</summary>
    public (int After, Thing Kind)[] Jumps { get; init; } = [];
    public bool HasLamps { get; init; }
    /// <summary>The path leads over the logs that lie across the trail instead of around them.</summary>
    public bool LeapsLogs { get; init; }
    /// <summary>Where the result is shown, and the direction in which the camera looks. If it isn't set, a place is searched for.</summary>
    public Vector3 Stage { get; init; }

    public static readonly TrialPlan[] All =
    [
        new("first_trial", 6),
        // Turns around before the orchard's gate, as the bend into it is too sharp for a galloping horse.
        new("breakfast_round", 8) { ComesBack = true, Until = 74 },
        new("lark_dash", 8) { Skips = 19, Jumps = [(2, Poles), (5, Brushwood)] },
        // Shown away from the river, where a rope with floats closes the border.
        new("two_fords", 10) { Jumps = [(7, Poles)], LeapsLogs = true, Stage = new(173.4f, 160.5f, 30) },
        new("long_bends", 8) { Jumps = [(4, Brushwood)] },
        new("birch_slalom", 7),
        new("dark_mile", 11) { HasLamps = true, Skips = 34 },
        // Turns around before the bridge, which is too narrow for a gallop after a bend.
        new("toll_and_back", 14) { ComesBack = true, Until = 158 },
        new("herons_edge", 11) { Skips = 22, Jumps = [(3, Trunk), (8, Poles)] },
        new("lamplighter", 9),
        new("grumble_stairs", 12),
    ];
}
