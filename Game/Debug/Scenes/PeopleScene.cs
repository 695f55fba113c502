using RiderMotion;

namespace Game;

/// <summary>
/// People on their feet, to judge clothes and faces: `./play --scene People`, then `show Footwear`, `mix 7`, `valley`, `portrait Merry`.
/// </summary>
static class PeopleScene
{
    const int InRow = 8;
    static readonly List<SceneObject> s_people = [];

    [Scene("People")]
    static async Task Build(Scene scene)
    {
        foreach (string bundle in (string[])[.. Avatars.Bundles, "tables"]) await Bundle.Open(Path.Combine(App.ContentFolder,
            bundle + ".bundle"));
        scene.Add(new("Sun", turn: Angles.FromEuler(new(38, 150, 0))) { new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8),
            Power = 3, Shadows = true } });
        scene.Add(new("Land") { new MeshRenderer { Mesh = Solids.Grid(1, 2, (_, u, v) =>
            (new((u - 0.5f) * 80, 0, (v - 0.5f) * 80), Vector3.UnitY)),
            Materials = { new("Standard") { ["_Colour"] = Colour.Hex(0xA9B08A) } } } });
        scene.Add(new SceneObject("Eye", new(0, 1.3f, 9),
            Angles.Yaw(180)) { new Camera { OnScreen = true, FieldOfView = 24 } }.As(out var eye));
        s_people.Clear();
        Strip.AddCommand();
        Driver.Add("eye", "eye X Y Z HEADING PITCH [FIELD]", words =>
        {
            eye.Transform.Place(new(words.Number(), words.Number(), words.Number()),
                Angles.FromEuler(new(0, words.Number(), 0)) * Angles.FromEuler(new(words.Number(), 0, 0)));
            eye.Get<Camera>()!.FieldOfView = words.NumberOr(24);
        });
        Driver.Add("wear", "wear GARMENT GARMENT...", words =>
        {
            var worn = new List<Worn>();
            while (words.HasMore) worn.Add(new(words.Word(), 0xC8B08A, 0x6B4A34));
            Show(scene, [new AvatarLook { Clothes = [.. worn] }]);
        });
        Driver.Add("show", "show SLOT [FIRST]", words =>
        {
            var slot = Enum.Parse<AvatarCosmeticSlot>(words.Word());
            var table = (AvatarCosmeticDefTable)BalancingFile.ReadTable(nameof(AvatarCosmeticDefTable),
                Bundle.Get<string>(nameof(AvatarCosmeticDefTable)))!;
            Show(scene, [.. table.Rows.Where(piece => piece.Slot == slot).Skip((int)words.NumberOr(0)).Take(8)
                .Select(piece => Plain(slot).With(piece))]);
        });
        Driver.Add("mix", "mix SEED", words =>
        {
            var random = new Random((int)words.Number());
            Show(scene, [.. Enumerable.Range(0, 8).Select(_ => RandomLook.Next(random))]);
        });
        Driver.Add("valley", "valley [PORTRAIT]", words =>
            Show(scene, [.. ValleyPeople.All.Select(person => person.Look)], isPortrait: words.NumberOr(0) > 0));
        Driver.Add("portrait", "portrait FACE...", words =>
        {
            var looks = new List<AvatarLook>();
            while (words.HasMore) looks.Add(RandomLook.Next(new(looks.Count + 5)) with { Face = words.Word(), Build = default,
                Clothes = [new("Shirt", 0xF4F1EA)] });
            Show(scene, [.. looks], isPortrait: true);
        });
        Driver.Add("gesture", "gesture NAME", words =>
        {
            var gesture = Enum.Parse<Gesture>(words.Word());
            foreach (var person in s_people) person.Get<AvatarGestures>()!.Do(gesture, 60);
        });
        Driver.Add("turn", "turn DEGREES", words =>
        {
            float turn = words.Number();
            foreach (var person in s_people) person.Transform.LocalRotation = Angles.Yaw(turn);
        });
    }

    /// <summary>Something on, so that nobody stands about bare, but not what is to be shown.</summary>
    static AvatarLook Plain(AvatarCosmeticSlot slot) => new()
    {
        Hair = "Bun",
        Clothes = [.. slot == AvatarCosmeticSlot.Top ? (Worn[])[] : [new("TShirt", 0xE9E4D8)],
            .. slot == AvatarCosmeticSlot.Bottoms ? (Worn[])[] : [new("Shorts", 0x7C8E96)]],
    };

    static void Show(Scene scene, AvatarLook[] looks, bool isPortrait = false)
    {
        foreach (var person in s_people) person.Destroy();
        s_people.Clear();
        int row = Math.Min(looks.Length, InRow);
        for (int i = 0; i < looks.Length; i++)
        {
            var person = Avatars.Build(looks[i], isPortrait);
            person.Transform.LocalPosition = new((row - 1) * 0.31f - i % InRow * 0.62f, 0, i / InRow * -2.2f);
            scene.Add(person);
            s_people.Add(person);
        }
    }
}
