/// <summary>Measures a change of the rider's clothes during a ride: all levels of detail, with hidden triangles removed.</summary>
static class ClothesSpeeds
{
    public static void Run()
    {
        using var app = App.Start(new("speeds", "1") { Headless = true, DataFolder = Directory.CreateTempSubdirectory().FullName });
        App.Wait(Avatars.Load());
        var character = new CombinedModularCharacter { PriorityMap = AvatarTemplates.Priorities };
        Scenes.Active.Add(new("Rider") { character });
        character.SetBaseVisual(AvatarTemplates.Body(isPortrait: false));
        var worn = new Dictionary<AvatarCosmeticSlot, string>(PracticeRider.Outfit.EquippedCosmetics);
        string[] tops = ["shirt_sky", "polo_oat", "blouse_oat"], footwear = ["tall_boots_brown", "short_boots_brown"],
            legwear = ["jeans_river", "breeches_navy", "leggings_crow", "shorts_hay", "full_seat_oat"];
        int turn = 0;
        Speed.Measure("another top for a rider in the middle build", 15, () => Change("body_middle"), rounds: 60);
        Speed.Measure("another top for a slight rider", 15, () => Change("build_slight"), rounds: 60);
        Speed.Measure("an outfit that is not in memory", 15, ChangeAll, rounds: 90);

        foreach (string first in (string[])["tshirt_sky", "long_sleeves_thyme", "roll_neck_oat", "show_shirt_oat", "tank_top_clover"])
            Speed.Once($"{first} for the first time", 15, () => PutOn(first, "build_slight"));

        void Change(string build) => PutOn(tops[turn++ % tops.Length], build);

        void ChangeAll()
        {
            worn[AvatarCosmeticSlot.Bottoms] = legwear[turn % legwear.Length];
            worn[AvatarCosmeticSlot.Footwear] = footwear[turn % footwear.Length];
            Change("build_slight");
        }

        bool PutOn(string top, string build)
        {
            worn[AvatarCosmeticSlot.Top] = top;
            character.SetShapeWeights(AvatarDatabases.Visuals.TryGetBodyType(build));
            character.SetWearables([.. worn.Where(piece => AvatarDatabases.IsWorn(piece.Key))
                .Select(piece => Prefab.Named($"Cosmetic/{piece.Value}")!.Sample.Get<AWearableVisualPrefab>()), AvatarTemplates.InSaddle]);
            character.ApplyChanges();
            return true;
        }
    }
}
