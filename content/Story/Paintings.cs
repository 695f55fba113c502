namespace Content;

/// <summary>Defines the pictures of the story: backgrounds of conversations, and special moments.</summary>
static class Paintings
{
    const int Wide = 1920, High = 1080, InsertWide = 1280, InsertHigh = 800;

    static readonly Dictionary<string, Func<Easel, Easel>> s_all = new()
    {
        ["yard_day"] = easel => easel.Light(PaintingLight.Morning(120))
            .Look(202.2f, -14.6f, 1.75f, 201.2f, -2, 2.2f, 42),
        ["yard_night"] = easel => easel.Light(PaintingLight.Night(75))
            .Look(207.5f, -13.5f, 1.6f, 197, 6, 2.6f, 40)
            .Lamp(200.2f, -1.2f, 2.3f, 5, 9)
            .Lamp(205, 1.5f, 2.3f, 5, 9),
        ["bell_square"] = easel => easel.Light(PaintingLight.Morning(30) with { Height = 25 })
            .Look(-72, -322.5f, 1.7f, -86.3f, -341.5f, 2.2f, 42),
        ["swap_cart"] = easel => easel.Light(PaintingLight.Morning(70))
            .Look(-37.5f, -313.5f, 1.6f, -46, -319.5f, 1.7f, 42),
        ["stall_night"] = easel => easel.Inside("Care/Stall").InRoom("Care/HayNet", 2.55f, -1.43f, 1.5f)
            .Light(PaintingLight.Night(30) with { Power = 0.3f, Exposure = 1.05f })
            .Look(0, 5.1f, 1.6f, 0, 0, 0.92f, 34)
            .Lamp(-1.5f, -0.9f, 2.55f, 5, 8, 0xFFC078)
            .Lamp(1.6f, 2.8f, 2.2f, 1.2f, 7, 0xD4DCF4)
            // The panes of the stall's window are lit by day. This is the night, between them and the bars.
            .Made(-1, -1.728f, 2.12f, 0, 0x16244A, 0.6f, p => Sdf.Box(p, default, new(0.51f, 0.37f, 0.005f), 0.001f))
            .Horse("lunessa", -0.35f, -1.2f, 14, HorsePortraitPose.HeroPose17),
        ["quiet_ring"] = easel => easel.Light(PaintingLight.Evening(300) with { Height = 20, Power = 4.8f })
            .Look(-206, 53.5f, 1.6f, -212, 64, 1.9f, 44)
            .Horse("lunessa", -209.8f, 66.5f, 170, HorsePortraitPose.HeroPose15)
            .Horse("solano", -214, 66, 110, HorsePortraitPose.HeroPose12)
            .Horse("pebble", -214.6f, 60.5f, 70, HorsePortraitPose.HeroPose17)
            .Horse("paprika", -206, 67, 215, HorsePortraitPose.HeroPose12),
        ["the_gap"] = easel => easel.Light(PaintingLight.Cold(205))
            .Towards("Grumble Stairs", 53, 353, 17, 1.9f, 2.6f, 46),
        ["ford_stone"] = easel => easel.InDrought().Light(PaintingLight.Evening(250) with { Height = 24 })
            .Look(23.5f, -30, 1.9f, 31.5f, -20, 0.9f, 44),
        ["kite_field"] = easel => easel.Light(PaintingLight.Evening(262))
            .Look(269.6f, -255, 1.9f, 253.6f, -251, 1.2f, 44)
            .Horse("ember", 256.2f, -251.8f, 356, HorsePortraitPose.HeroPose07),
        ["oswics_hut"] = easel => easel.Light(PaintingLight.Morning(118) with { Height = 48, Exposure = 1.6f })
            .Look(-311, 172.5f, 1.7f, -321, 178.5f, 1.7f, 44),
        ["lunessas_gate"] = easel => easel.Light(PaintingLight.Evening(262))
            .Look(115.5f, -44.6f, 1.7f, 103, -49, 1.7f, 42),
        ["toll_bridge"] = easel => easel.InDrought().Light(PaintingLight.Morning(60))
            .Look(-126.5f, -159.5f, 1.9f, -140, -152.5f, 2.2f, 44),
        ["dry_basin"] = easel => easel.Light(PaintingLight.Cold(270) with { Height = 50 })
            .Look(63.5f, 372, 1.8f, 71, 388, 2.4f, 46),
        ["race_board"] = easel => easel.Light(PaintingLight.Morning(70))
            .Look(69, -58.5f, 1.7f, 62, -66, 2, 42),
        ["old_orchard"] = easel => easel.Light(PaintingLight.Morning(120))
            .Look(283, 8, 1.8f, 274, 17, 2.3f, 44),
        ["turn_m05"] = easel => easel.Light(PaintingLight.Night(190) with { Power = 1.5f, Height = 26 })
            .Look(220.9f, 19.4f, 1.25f, 227.6f, 30, 1.6f, 36)
            .Person("Player", 221.9f, 22.9f, 50)
            .Lamp(222.7f, 22.5f, 1.0f, 3.5f, 6)
            .Horse("lunessa", 232.4f, 30.5f, 240, HorsePortraitPose.HeroPose15),
        ["turn_m08"] = easel => easel.Light(PaintingLight.Evening(290))
            .Look(-61.4f, -338.9f, 1.5f, -55.4f, -342.2f, 1.45f, 42)
            .Horse("barnaby", -57.4f, -341.9f, 98, HorsePortraitPose.HeroPose15)
            .Person("Dorin", -53.9f, -341.7f, 290),
        ["turn_m13"] = easel => easel.Light(PaintingLight.Evening(262))
            .Look(269.6f, -255.0f, 1.9f, 253.6f, -251, -0.6f, 42)
            .Person("Yolet", 265.4f, -254.6f, 285, holds: PortraitProp.Bridle())
            .Horse("ember", 254, -250.6f, 340, HorsePortraitPose.HeroPose10),
        ["turn_m15"] = easel => easel.Light(PaintingLight.Evening(75) with { Height = 20 })
            .Look(-80.4f, -333.2f, 1.25f, -85.4f, -336.4f, 0.95f, 38)
            .Person("Pimsy", -82.9f, -335.6f, 250, PaintingPose.Pin(), "Sad")
            .Made(-83.73f, -336.05f, 0.62f, 65, 0xF7F1E2, 0.2f, p => Sdf.Box(p, default, new(0.12f, 0.15f, 0.004f), 0.002f))
            .Horse("lunessa", -92.2f, -335.4f, 95, HorsePortraitPose.HeroPose15),
        ["turn_m18"] = easel => easel.Light(PaintingLight.Evening(268))
            .Look(156, -36.9f, 1.5f, 143, -39.4f, 1.55f, 36)
            .Person("Zephine", 151.6f, -38.4f, 258, PaintingPose.Lean(), "Sad")
            .Horse("hazel", 152.0f, -37.6f, 258, HorsePortraitPose.Standing),
        ["turn_m20"] = easel => easel.Light(PaintingLight.Evening(245))
            .Look(41, 350.3f, 1.45f, 48.6f, 351.1f, 1.3f, 37)
            .Horse("lunessa", 47.6f, 351.3f, 225, HorsePortraitPose.HeroPose18)
            .Person("Player", 46.2f, 349.5f, 40, PaintingPose.Greet()),
        ["turn_m25"] = easel => easel.Light(PaintingLight.Evening(262))
            .Look(113.4f, -44.6f, 1.65f, 100, -49, 1.45f, 34)
            .Person("Zephine", 109.3f, -47.9f, 250)
            .Person("Player", 109.2f, -46.9f, 250)
            .Horse("lunessa", 102.8f, -47.9f, 250, HorsePortraitPose.HeroPose07),
        ["fountain_m10"] = easel => easel.Light(PaintingLight.Morning(130))
            .Look(-79.6f, -331.2f, 1.5f, -86, -337, 1.2f, 38)
            .Horse("lunessa", -84.9f, -336.0f, 320, HorsePortraitPose.HeroPose02, up: 0.3f)
            .Horse("pebble", -89.5f, -339.5f, 60, HorsePortraitPose.Standing)
            .Horse("solano", -91.5f, -337.5f, 70, HorsePortraitPose.HeroPose15)
            .Horse("paprika", -93.5f, -335.5f, 75, HorsePortraitPose.Standing),
        ["ending_m25"] = easel => easel.Light(PaintingLight.Morning(110))
            .Look(206.6f, -13.4f, 1.5f, 202, -4, 1.3f, 42)
            .Horse("lunessa", 204.4f, -7.2f, 300, HorsePortraitPose.HeroPose02)
            .Horse("barnaby", 201.2f, -5.6f, 75, HorsePortraitPose.HeroPose15)
            .Made(203.2f, -6.55f, 0.16f, 0, 0xB8503F, 0.24f, p =>
                MathF.Max(MathF.Abs(new Vector2(p.X, p.Z).Length() - 0.15f - p.Y * 0.12f) - 0.012f, MathF.Abs(p.Y) - 0.16f))
            .Person("Pimsy", 201.7f, -9.3f, 60, PortraitStance.Of("Pimsy"), "Laugh", PortraitProp.Ledger())
            .Person("Zephine", 206.3f, -6.6f, 255, null, "Smile")
            .Person("Dorin", 206.6f, -4.0f, 235, null, "Smile")
            .Thing("Ash1", 205.5f, -4.6f, 0, 0.13f),

        ["last_m25"] = easel => easel.Light(PaintingLight.Evening(262))
            .Look(119.5f, -40.5f, 1.6f, 103, -48.5f, 1.5f, 46)
            .Horse("lunessa", 100.2f, -50.2f, 40, HorsePortraitPose.HeroPose15)
            .Horse("pebble", 98.4f, -54.2f, 20, HorsePortraitPose.Standing)
            .Horse("ember", 92, -56, 250, HorsePortraitPose.HeroPose07)
            .Thing("Sapling", 108.2f, -43.6f, 0, 1.15f),

        // Photos in Pimsy's notes.
        ["note_found"] = easel => easel.Light(PaintingLight.Morning(130))
            .Look(-55.5f, 14.5f, 1.5f, -64, 21.5f, 1.5f, 34)
            .Horse("thistle", -61.8f, 19.4f, 120, HorsePortraitPose.HeroPose03),
        ["note_breakfast"] = easel => easel.Light(PaintingLight.Morning(110))
            .Look(202.2f, -13.4f, 1.45f, 203.8f, -6.5f, 1.3f, 38)
            .Person("Pimsy", 202.9f, -9.2f, 175, null, "Laugh")
            .Horse("moth", 205.2f, -7.9f, 230, HorsePortraitPose.HeroPose05),
        ["note_broom"] = easel => easel.Light(PaintingLight.Morning(110))
            .Look(202.4f, -13.2f, 1.5f, 203.6f, -6.5f, 1.35f, 38)
            .Person("Zephine", 202.7f, -8.9f, 140, null, "Smile")
            .Person("Player", 204.2f, -9.1f, 225, null, "Smile")
            .Horse("hazel", 206.4f, -5.6f, 235, HorsePortraitPose.HeroPose15),
        ["note_clean"] = easel => easel.Inside("Care/Stall").InRoom("Care/HayNet", 2.55f, -1.43f, 1.5f)
            .Light(PaintingLight.Morning(30) with { Power = 0.6f })
            .Look(0.4f, 5.1f, 1.6f, 0, 0, 1.25f, 34)
            .Lamp(-1.5f, 1.9f, 2.5f, 5, 8, 0xFFE0B0)
            .Lamp(1.6f, 2.8f, 2.2f, 4, 8, 0xFFF0DC)
            .Horse("thistle", -0.1f, -0.4f, 80, HorsePortraitPose.Standing)
            .Person("Player", 0.05f, 0.75f, 140, PaintingPose.Greet(), "Smile"),
        ["note_well"] = easel => easel.Light(PaintingLight.Morning(110))
            .Look(201.8f, -14, 1.4f, 203.2f, -7, 1.3f, 38)
            .Horse("thistle", 203.4f, -7.8f, 215, HorsePortraitPose.HeroPose00)
            .Person("Pimsy", 201.3f, -9.0f, 160, PortraitStance.Of("Pimsy"), "Smile", PortraitProp.Ledger()),
        ["note_beside"] = easel => easel.Light(PaintingLight.Morning(130))
            .Look(40, -70, 1.2f, 50, -62, 1.3f, 36)
            .Horse("thistle", 47.4f, -64.6f, 160, HorsePortraitPose.HeroPose07)
            .Horse("rowan", 48.4f, -61.2f, 160, HorsePortraitPose.HeroPose06),
        ["note_ledger"] = easel => easel.Light(PaintingLight.Morning(110))
            .Look(202.2f, -12.9f, 1.45f, 203.6f, -6.5f, 1.35f, 34)
            .Person("Pimsy", 202.7f, -9.3f, 165, PortraitStance.Of("Pimsy"), "Amused", PortraitProp.Ledger())
            .Horse("rowan", 204.6f, -7.9f, 232, HorsePortraitPose.HeroPose18)
            .Horse("moth", 200.9f, -7.2f, 130, HorsePortraitPose.HeroPose15),
        ["note_feather"] = easel => easel.Light(PaintingLight.Morning(70))
            .Look(-38.5f, -314.3f, 1.5f, -46, -319.5f, 1.45f, 36)
            .Person("Tamsa", -41.8f, -316.4f, 60, PortraitStance.Of("Tamsa"), "Smile"),
        ["note_swap"] = easel => easel.Light(PaintingLight.Morning(70))
            .Look(-38.5f, -313.0f, 1.5f, -45, -318.5f, 1.35f, 38)
            .Person("Tamsa", -42.3f, -315.5f, 110, PortraitStance.Of("Tamsa"), "Laugh")
            .Person("Player", -41.1f, -316.4f, 300, PaintingPose.Greet(), "Smile"),
        ["note_lip"] = easel => easel.Light(PaintingLight.Morning(110))
            .Look(202.6f, -11.6f, 1.65f, 204.2f, -7.2f, 1.8f, 30)
            .Horse("hazel", 204.6f, -7.5f, 222, HorsePortraitPose.HeroPose19),
        ["note_spot"] = easel => easel.Light(PaintingLight.Morning(110))
            .Look(199.6f, -12.4f, 1.5f, 203.4f, -8.2f, 1.45f, 34)
            .Horse("hazel", 202.7f, -8.2f, 200, HorsePortraitPose.HeroPose12)
            .Person("Player", 203.4f, -8.9f, 200, PaintingPose.Lean(), "Smile"),
    };

    /// <param name="only">Names separated by commas; empty for all.</param>
    public static async Task Take(string folder, string only)
    {
        await Avatars.Load();
        await HorsePresets.Load();
        await Bundle.Open(Path.Combine(App.ContentFolder, "poster.bundle"));
        await Bundle.Open(Path.Combine(App.ContentFolder, "tack-room.bundle"));
        if (only == "") await Sittings.TakeFaces(folder);
        await Scenes.Load("Valley");
        var easel = new Easel();
        foreach (var (name, compose) in s_all)
        {
            if (only != "" && !only.Split(',').Contains(name)) continue;
            bool isInsert = !StoryPictures.Backgrounds.Contains(name);
            var picture = await compose(easel).Paint(isInsert ? InsertWide : Wide, isInsert ? InsertHigh : High);
            picture.SavePng(Path.Combine(folder, $"{name}.png"));
        }
    }
}
