using Quorvik.UI;

/// <summary>Builds parts of the cards that open beside the map.</summary>
static class ScoutingMapCards
{
    public const float Width = 500;
    const float PictureHeight = 250, HorseSize = 264, Cross = 64;
    /// <summary>Smaller than the silhouette, because a known horse has more lines below it, which must fit above the main button.</summary>
    const float KnownHorseSize = 150;

    /// <summary>Builds a card with a close button, inactive until an indicator is selected.</summary>
    public static Box Card(string name, AScoutingMapContextMenu menu, params ReadOnlySpan<SceneObject> contents)
    {
        var card = new Box(name, active: false)
        {
            menu, Ui.Paper(), new Column { Padding = Gap.Roomy, Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
        };
        foreach (var thing in contents) card.Add(thing);
        var close = Ui.IconButton("close", menu.CloseMenu, "Close card", ButtonLook.Quiet);
        // Without this, the focus would move to an indicator that the card covers.
        if (card.GetBelow<Selectable>() is { } first)
        {
            first.Up = close.Get<Selectable>();
            close.Get<Selectable>()!.Down = first;
        }
        card.Add(new Box("Corner", Pin.At(Align.TopRight, Cross, Cross, Gap.Hair, Gap.Hair))
        {
            new LayoutElement { LeaveOut = true }, close,
        });
        return card;
    }

    /// <summary>Builds a framed picture of a place.</summary>
    public static Box Photograph(out SpriteAsyncImage image, float height = PictureHeight) => new("Photograph")
    {
        new LayoutElement { Preferred = new(-1, height), Min = new(-1, height) },
        Skin.Surface("card"),
        new Box("View", Pin.Fill(Gap.Tight))
        {
            new RectMask(),
            new Box("Picture")
            {
                new AspectFitter { Ratio = 16 / 9f, Covers = true },
                new Image { TakesPointers = false }, new SpriteAsyncImage().As(out image),
            },
        },
    };

    public static Box Horse(out ScoutingMapHorseMenu menu)
    {
        var name = Ui.Heading("", TextSize.Title);
        var about = Ui.Text(Words.Of("scouting_transfer.horse_roaming_subtitle"), colour: Palette.InkSoft);
        var coat = Ui.Text("", TextSize.Small);
        var count = Ui.Label("", colour: Palette.InkSoft);
        var (composite, label) = (new HorseModelComposite(), name.Get<ASmartText>()!);
        label.ResizeTextForBestFit = true;
        var silhouette = Silhouette();
        var revealed = new Box("Known")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            // Keeps its shape in the middle, because a stretched portrait shows a longer horse.
            new Box("Portrait") { new Row { Alignment = Align.Centre }, HorsePicture.Portrait(KnownHorseSize) }, coat,
            HorseTagsUI.Build(HorseCard.Looks, useStoryObjectiveColours: true, RescueHorseWithTagsObjective.RequiredAction.Befriend),
            HorseTraitsUI.Build(),
        };
        var wanted = new Box("Wanted")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("star", 32),
                Ui.Label(Words.Of("scouting.wanted"), TextSize.Small),
        };
        ScoutingMapHorseMenu card = null!;
        var follow = Ui.Toggle("Follow", Words.Of("scouting.follow"), Words.Of("scouting.follow.on"),
            value => card.OnHorseTrackingChanged(value)).Taught("Map.Follow");
        var last = Ui.IconButton("arrow-left", () => card.SwapHorse(-1), "Last horse", ButtonLook.Quiet);
        var next = Ui.IconButton("arrow-right", () => card.SwapHorse(1), "Next horse", ButtonLook.Quiet);
        // Without this, the focus would move to an indicator beside the card, which may be nearer.
        last.Get<Selectable>()!.Down = next.Get<Selectable>()!.Down = follow.Get<Selectable>();
        follow.Get<Selectable>()!.Up = next.Get<Selectable>();
        menu = card = new()
        {
            Composite = composite, HorseSilhouette = silhouette, HorseRevealed = revealed, HorseCountText = count.Get<ASmartText>()!,
            TrackToggles = [follow.Get<HxToggle>()!], StoryObjects = [wanted],
        };
        return Card("Horse", menu,
            new Box("Which")
            {
                new Row { Spacing = Gap.Base, Alignment = Align.Centre },
                last, count, next,
            },
            new Box("Who")
            {
                composite, new HorseScoutedNameUI(label), new HorseScoutedSubHeaderUI(about.Get<LocaliseSmartText>()!),
                new HorseCoatTextUI(coat.Get<ASmartText>()!),
                new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width }, name, silhouette, revealed, about,
            },
            wanted, follow);
    }

    public static Box Plant(out ScoutingMapCooldownIngredientMenu menu)
    {
        const float size = 150;
        var item = new ItemComposite();
        var name = Ui.Heading(Words.Of(""), TextSize.Title);
        var about = Ui.Text(Words.Of(""), colour: Palette.InkSoft);
        var ready = Ui.Label(Words.Of("scouting.herb_ready", "0"), colour: Palette.Good);
        var timer = Ui.Label("");
        var benefit = Ui.Text(Words.Of("scouting.herb_member", "2"), TextSize.Small);
        var upsell = Ui.Button(Words.Of(""), ScoutingMapCooldownIngredientMenu.SubsUpsellOnClick, "Members", "membership",
            ButtonLook.Quiet);
        ScoutingMapCooldownIngredientMenu card = null!;
        var follow = Ui.Toggle("Follow", Words.Of("scouting.follow_herb"), Words.Of("scouting.follow_herb.on"),
            value => card.OnTrackedChanged(value));
        menu = card = new()
        {
            ItemComposite = item, TrackingToggle = follow.Get<HxToggle>()!, ReadyToCollectUI = ready,
            ReadyToCollectText = ready.Get<LocaliseSmartText>()!, OnCooldownUI = timer, TimerText = timer.Get<ASmartText>()!,
            SubsUpsellButton = upsell.Get<HxButton>()!, SubbedBenefitText = benefit.Get<LocaliseSmartText>()!,
            SubscribedUI = [benefit], NonSubscribedUI = [upsell],
        };
        return Card("Herb", menu,
            new Box("What")
            {
                item, new ItemNameUI(name.Get<LocaliseSmartText>()!), new ItemDescUI(about.Get<LocaliseSmartText>()!),
                new Column { Spacing = Gap.Tight, Alignment = Align.Top },
                new Box("Picture", Pin.At(Align.Centre, size, size))
                {
                    new Image { KeepAspect = true, TakesPointers = false }, new SpriteAsyncImage().As(out var picture),
                        new ItemIconUI(picture),
                },
                name, about,
            },
            ready, timer, follow, benefit, upsell);
    }

    /// <summary>Builds the outline of a horse that hasn't been found yet.</summary>
    static Box Silhouette() => new("Unknown")
    {
        new LayoutElement { Min = new(HorseSize), Preferred = new(-1, HorseSize) },
        Skin.Surface("card"),
        new Box("Ground", Pin.Fill(Gap.Tight)) { new Image { Colour = Palette.Linen, TakesPointers = false } },
        Shape(), Shape(),
    };

    /// <summary>Builds one copy of the outline. Hair is partly transparent, so two copies are drawn on top of each other.</summary>
    static Box Shape() => new("Shape", Pin.At(Align.Centre, HorseSize - 2 * Gap.Base, HorseSize - 2 * Gap.Base))
    {
        new HorsePortraitUI { ShowTack = false }, new UIReplaceColour { ReplaceColour = Palette.Walnut },
    };
}
