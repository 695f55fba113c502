namespace Content.Valley;

/// <summary>All named places of the valley.</summary>
static class Places
{
    public static readonly Place[] All =
    [
        new(PlaceKind.Location, "ashgrove_ranch", 215, -10) { Label = new(222, -42) },
        new(PlaceKind.Location, "lark_meadow", 10, -50, Pad: 0) { Label = new(10, -100) },
        new(PlaceKind.Location, "littlebell", -60, -335) { Label = new(-10, -362) },
        new(PlaceKind.Location, "hushwood", -240, 130),
        new(PlaceKind.Location, "heron_water", -260, -270, Pad: 0),
        new(PlaceKind.Location, "lantern_hills", 300, -320, Pad: 0),
        new(PlaceKind.Location, "the_grumbles", 30, 345, Pad: 0) { Label = new(30, 322) },

        new(PlaceKind.Interest, "gatepost_stone", 224, 24),
        new(PlaceKind.Interest, "long_trough", 209, -4) { HasTalks = true },
        new(PlaceKind.Interest, "note_loft", 196, 8),
        new(PlaceKind.Interest, "old_orchard", 276, 18) { HasTalks = true },
        new(PlaceKind.Interest, "lunessas_gate", 106, -48) { HasTalks = true },
        new(PlaceKind.Interest, "ford_stone", 30, -22, Pad: 0) { HasTalks = true },
        new(PlaceKind.Interest, "picnic_willow", -66, 22),
        new(PlaceKind.Interest, "race_board", 62, -66) { HasTalks = true },
        new(PlaceKind.Interest, "wrong_statue", -75, -335),
        new(PlaceKind.Interest, "doorstep_stone", -62, -318),
        new(PlaceKind.Interest, "crooked_bell", -95, -350) { HasTalks = true },
        new(PlaceKind.Interest, "swap_cart", -44, -318) { HasTalks = true },
        new(PlaceKind.Interest, "quiet_ring", -210, 60, Pad: 9) { HasTalks = true },
        new(PlaceKind.Interest, "moss_stone", -240, 128),
        new(PlaceKind.Interest, "oswics_hut", -318, 176, Pad: 6) { HasTalks = true },
        new(PlaceKind.Interest, "fox_log", -262, 206),
        new(PlaceKind.Interest, "echo_hollow", -128, 262, Pad: 5),
        new(PlaceKind.Interest, "toll_bridge", -138, -154, Pad: 0),
        new(PlaceKind.Interest, "heron_stone", -196, -296, Pad: 0),
        new(PlaceKind.Interest, "reed_bay", -330, -205, Pad: 0),
        new(PlaceKind.Interest, "sunken_jetty", -178, -330, Pad: 0),
        new(PlaceKind.Interest, "wishing_boat", -262, -425, Pad: 0),
        new(PlaceKind.Interest, "the_lantern", 318, -318),
        new(PlaceKind.Interest, "lantern_stone", 300, -296, Pad: 0),
        new(PlaceKind.Interest, "door_oak", 200, -330, Pad: 5),
        new(PlaceKind.Interest, "kite_field", 262, -250, Pad: 5) { HasTalks = true },
        new(PlaceKind.Interest, "last_stone", 30, 312, Pad: 6),
        new(PlaceKind.Interest, "grumbling_gap", 52, 352) { Story = new(43, 351.3f) },
        new(PlaceKind.Interest, "dry_basin", 70, 384, Pad: 9),
        new(PlaceKind.Interest, "the_ashgrove", 20, 425),

        new(PlaceKind.Travel, "ranch_yard", 210, -22, new(106, -48)),
        // The sign stands beside the fence, where it doesn't hide a gate of the first time trial.
        new(PlaceKind.Travel, "orchard_gate", 236, 56, new(276, 18)) { Sign = new(240.8f, 62.5f) },
        new(PlaceKind.Travel, "gate_end", 118, -52, new(20, -38)),
        new(PlaceKind.Travel, "far_bank", -10, -26, new(-66, 22)),
        new(PlaceKind.Travel, "bell_square", -80, -328, new(-75, -340)),
        new(PlaceKind.Travel, "hay_lane", 50, -262, new(-44, -308)),
        new(PlaceKind.Travel, "wood_edge", -214, 74, new(-210, 60)),
        new(PlaceKind.Travel, "deep_pines", -262, 190, new(-262, 206)),
        new(PlaceKind.Travel, "bridge_end", -150, -142, new(-138, -154)),
        new(PlaceKind.Travel, "heron_beach", -176, -318, new(-260, -310)),
        new(PlaceKind.Travel, "low_gate", 212, -204, new(300, -310)),
        new(PlaceKind.Travel, "lantern_top", 308, -308, new(60, 0), Pad: 0),
        new(PlaceKind.Travel, "grumble_foot", -20, 268, new(30, 330)),
        new(PlaceKind.Travel, "upper_ford", 140, 215, new(200, 120)),
    ];

    public static Place Named(string id) => All.First(place => place.Id == id);

    /// <summary>Returns the region at a position; the borders are along the river and the ridges.</summary>
    public static Place LocationAt(float x, float z) => Borders.Current.LocationAt(x, z);

    /// <summary>Returns the region whose centre is nearest to a named place.</summary>
    public static Place NearestLocation(Place named) =>
        All.Where(place => place.Kind == PlaceKind.Location)
            .MinBy(place => Vector2.DistanceSquared(new(place.X, place.Z), new(named.X, named.Z)))!;
}
