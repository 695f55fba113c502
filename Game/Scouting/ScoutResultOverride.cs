/// <summary>A specific horse for the next scouting.</summary>
/// <param name="SpawnPointID">The spawn zone; 0 for any.</param>
/// <param name="HorseName">The name to give the horse; empty to keep its own.</param>
/// <param name="CustomHorseIsFromObjective">The horse belongs to a mission: bringing it home is free and doesn't need a free stall.</param>
/// <param name="SetBefriended">The horse is already befriended.</param>
readonly record struct ScoutResultOverride(string CustomHorseID, UInt128 SpawnPointID = default, string? HorseName = null,
    bool CustomHorseIsFromObjective = false, bool SetBefriended = false);

/// <summary>Makes sure that this many of the scouted horses have at least one of the tags.</summary>
readonly record struct ForcedScoutResults(IReadOnlyList<string> RequiredTagOptions, int NumHorses);

/// <summary>Explains the price for bringing a horse home.</summary>
enum StallCostReason { FreeObjective, FreeTransfer, FreeSubscriber, Premium }
