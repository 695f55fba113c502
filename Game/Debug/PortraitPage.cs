/// <summary>
/// Driver commands for a page with all kinds of portraits, shown over the current screen: `portraits on`, `portraits off`, and `portraits
/// blanket ID`, which changes the first horse's blanket. `state` reports how many pictures were rendered and how many are in use.
/// </summary>
static class PortraitPage
{
    const float Cell = 250;

    static readonly NameId s_zenith = "_Zenith";
    static readonly HorsePortraitUI[] s_cards = new HorsePortraitUI[2];
    static Box? s_page;

    static List<PlayerHorseModel> Horses => [.. GameState.Instance.PlayerHorseCollection.OwnedHorses.Values];

    public static void AddCommands()
    {
        s_page = null;
        Driver.Add("portraits", "portraits on|off|blanket ID", words =>
        {
            switch (words.Word())
            {
                case "on": Open(); break;
                case "off": Close(); break;
                case "blanket": PutOn(words.Word()); break;
                default: throw new DriverException("The argument must be on, off, or blanket with an ID.");
            }
        });
        Driver.AddState("portraits", () => new { drawn = Drawn, held = Held, sky = Sky });
    }

    static int Drawn => HorsePortraitManager.Instance.PortraitsRendered + AvatarPortraitManager.Instance.PortraitsRendered
        + PosterGenerator.Instance.PortraitsRendered;
    static int Held => HorsePortraitManager.Instance.PortraitsInUse + AvatarPortraitManager.Instance.PortraitsInUse
        + PosterGenerator.Instance.PortraitsInUse;

    /// <summary>The colour of the valley's sky; studios have their own light.</summary>
    static string Sky => Lighting.World.Sky?.TryGet(s_zenith, out Colour zenith) == true
        ? $"{zenith.R:0.0} {zenith.G:0.0} {zenith.B:0.0}" : "none";

    static void Open()
    {
        Close();
        var horses = Horses;
        var cards = new Box("Cards", Pin.Fill(40)) { new Grid { Cell = new(Cell), Spacing = new(16) } };
        // The first horse is shown twice, to test that both cards share one picture.
        for (int i = -1; i < horses.Count; i++) cards.Add(Card(horses[Math.Max(i, 0)], i + 1));
        cards.Add(Rider());
        cards.Add(Poster(horses[0]));
        Stage.Instance.Show(horses[0]);
        cards.Add(new Box("Live") { new RawImage(), new UI3DImage(Stage.HorseHandle) { FadeIn = true } });
        s_page = new("Portraits") { new Canvas { Layer = WindowLayers.Overlays + 1 }, new Image { Colour = Palette.Cream }, cards };
        Scenes.Kept.Add(s_page);
    }

    static void Close()
    {
        s_page?.Destroy();
        s_page = null;
    }

    static void PutOn(string blanketID)
    {
        var horse = Horses[0];
        horse.EquipCosmetic(HorseCosmeticSlot.Blanket, blanketID);
        foreach (var card in s_cards) card.Show(horse);
    }

    static Box Card(HorseModel horse, int place)
    {
        var portrait = new HorsePortraitUI();
        if (place < s_cards.Length) s_cards[place] = portrait;
        portrait.Show(horse);
        return new("Horse") { portrait };
    }

    static Box Rider()
    {
        var portrait = new AvatarPortraitUI { PortraitType = AvatarPortraitType.Body };
        portrait.Show(GameState.Instance.PlayerAvatar);
        return new("Rider") { portrait };
    }

    static Box Poster(HorseModel horse)
    {
        const string preset = "show_both";
        var poster = new PosterUI { ProfileSize = PortraitSizes.Poster };
        var found = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(preset);
        poster.Show(new PosterData(preset, found, GameState.Instance.PlayerAvatar, horse));
        return new("Poster") { new Box("Picture", Pin.At(Align.Centre, Cell * 0.75f, Cell)) { poster } };
    }
}
