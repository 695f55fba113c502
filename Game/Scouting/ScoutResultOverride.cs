/// <summary>A certain horse that the next look at the map finds.</summary>
/// <param name="SpawnPointID">0 for any place.</param>
/// <param name="HorseName">Empty for the name that she has.</param>
/// <param name="CustomHorseIsFromObjective">She comes home for nothing, and always finds a stall.</param>
/// <param name="SetBefriended">The player has won her trust before.</param>
readonly record struct ScoutResultOverride(string CustomHorseID, UInt128 SpawnPointID = default, string? HorseName = null,
    bool CustomHorseIsFromObjective = false, bool SetBefriended = false);

/// <summary>So many of the horses that are found have at least one of the tags.</summary>
readonly record struct ForcedScoutResults(IReadOnlyList<string> RequiredTagOptions, int NumHorses);

/// <summary>Why a horse's way home costs what it costs.</summary>
enum StallCostReason { FreeObjective, FreeTransfer, FreeSubscriber, Premium }
