/// <summary>In the practice game, the player has visited all unlocked places except one.</summary>
static class PracticePlaces
{
    static readonly string[] s_visited =
    [
        "ranch_yard", "orchard_gate", "gate_end", "bell_square", "hay_lane", "wood_edge", "deep_pines", "bridge_end", "heron_beach",
        "low_gate", "lantern_top",
    ];

    [Practice]
    static void SetUp(GameState game)
    {
        foreach (string place in s_visited) game.UnlockedLocations.UnlockFastTravel(place);
    }
}
