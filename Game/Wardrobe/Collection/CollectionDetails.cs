using Quorvik.UI;
using static CollectibleType;

/// <summary>Builds the details of an entry.</summary>
static class CollectionDetails
{
    const float Picture = 212, PosterWidth = 210, PosterHeight = 280;

    /// <param name="grid">Determines which types count as part of a set.</param>
    public static Box Build(CollectionScrollGrid grid, Action showSet)
    {
        var name = Ui.Heading("", TextSize.Title);
        name.Get<ASmartText>()!.ResizeTextForBestFit = false;
        var set = Ui.Text(Words.Of("collection.of_set", "", "0", "0"), TextSize.Small + 2, colour: Palette.InkSoft);
        var composite = new CollectibleComposite();
        Box wardrobe = Wardrobe(showSet), scouting = Scouting(), talent = Talent(), variants = new("Variants")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre },
        };
        var content = new Box("Variant")
        {
            composite, FlowMessages.IsDeveloperRun ? new CollectionDebugOverlay() : null,
            new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            new Box("Pictures")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, CollectiblePicture.Build(Picture), SourceHorse(),
            },
            new CollectibleNameComponent(name.Get<ASmartText>()!), name, State(),
            new CollectibleSetNameComponent(set.Get<LocaliseSmartText>()!, grid), set,
            new CollectibleSetActiveForTypeMultipleComponent((Wearables, [wardrobe]), (HorseGenetics, [scouting]),
                (Trait, [talent])),
            talent, wardrobe, scouting,
        };
        return new("Entry")
        {
            new CollectionItemPicker { ContentPanel = content, SelectedItemComposite = composite, PanelObject = variants },
            new Column { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width }, variants, content,
        };
    }

    /// <summary>Builds a photo of the horse that brought this entry, with its name.</summary>
    static Box SourceHorse()
    {
        var poster = new PosterUI { ProfileSize = PortraitSizes.Poster };
        Box label = Ui.Label(Words.Of("collection.brought_by", ""), TextSize.Small),
            day = Ui.Text(Words.Of("collection.met", ""), TextSize.Tag);
        var container = new Box("Photograph")
        {
            Skin.Surface("card"), new Column { Padding = new(12, 12, 12, Gap.Tight), Spacing = Gap.Hair, Alignment = Align.Top },
            new Box("Horse") { new LayoutElement { Preferred = new(PosterWidth, PosterHeight) }, poster }, label, day,
        };
        return new("Who brought it")
        {
            new Row { Alignment = Align.Centre },
            new CollectibleHorsePortraitComponent
            {
                Container = container, Label = label.Get<LocaliseSmartText>()!, HorseRescuedDateText = day.Get<LocaliseSmartText>()!,
                HorsePoster = poster,
            },
            container,
        };
    }

    /// <summary>Builds the state of an entry: acquired, available or locked; for a horse, whether it has earned the piece.</summary>
    public static Box State(Align place = Align.Centre)
    {
        var (acquired, available, locked) = (Line("tick", "collection.acquired"), Line("search", "collection.available"),
            Line("lock", "collection.locked"));
        var earned = Line("tick", "collection.earned", "");
        return new("State")
        {
            new Row { Alignment = place },
            new CollectibleStateComponent
            {
                AcquiredObjects = [acquired], AvailableObjects = [available], LockedObjects = [locked], EarnedObjects = [earned],
            },
            new HorseNameLocalisedUI(earned.GetBelow<LocaliseSmartText>()!), acquired, available, locked, earned,
        };
    }

    /// <summary>Builds the text about where a piece comes from, and the button to try it on.</summary>
    static Box Wardrobe(Action showSet)
    {
        var panel = new CollectionClosetUnlockPanel();
        Box level = Ui.Text(Words.Of("collection.source.Level", "1")), bond = Ui.Text(Words.Of("collection.source.Bonding", "1")),
            story = Ui.Text(Words.Of("collection.source.Story")), storyLocked = Ui.Icon("book", 34);
        Box members = new("For members")
        {
            Below(), Ui.Text(Words.Of("collection.source.members")),
            Ui.Button(Words.Of("collection.go.members"), panel.SubsOnlyButtonOnClick, "Membership", "membership"),
        };
        var sources = new Dictionary<UnlockSource, SceneObject>
        {
            [UnlockSource.Level] = level, [UnlockSource.Bonding] = bond, [UnlockSource.Story] = story,
            [UnlockSource.Offer] = Ui.Text(Words.Of("collection.source.Offer")),
                [UnlockSource.Event] = Ui.Text(Words.Of("collection.source.Event")),
        };
        var missing = new Box("How to get it")
        {
            Below(), new CollectibleUnlockSourceComponent { ObjectsBySource = sources, SubsOnlyUI = [members] },
            new CollectionStoryLockedState(storyLocked), storyLocked, sources.Values, members,
        };
        var set = Ui.Button(Words.Of("collection.go.set"), showSet, "Whole set", "search");
        var tryOn = Ui.Button(Words.Of("collection.go.wardrobe"), panel.OpenClosetScreen, "Try on", "hanger");
        panel.ClosetButton = tryOn;
        return new("Wardrobe")
        {
            new CollectibleCosmeticComposite(), panel, new CosmeticUnlockLevelUI(level.Get<LocaliseSmartText>()!), Below(),
            TagsListUI.Build(out _, Align.Top),
            new Box("Bond") { new CollectibleHorseCosmeticComposite(), new HorseCosmeticBondLevelUI(bond.Get<LocaliseSmartText>()!) },
            new CollectibleStateComponent { AvailableObjects = [missing], LockedObjects = [missing] }, missing,
            new CollectibleIsInSetComponent { InSetObjects = [set] },
            Ui.Buttons(set, tryOn),
        };
    }

    /// <summary>Builds the description and rarity of a trait.</summary>
    static Box Talent()
    {
        var about = Ui.Text(Words.Of(""));
        return new("Talent")
        {
            new CollectibleTraitComposite(), Below(), HorseTraitRarityUI.Build(Align.Centre),
            new HorseTraitDescUI(about.Get<LocaliseSmartText>()!), about,
        };
    }

    /// <summary>Builds the text about how to find a horse with this feature.</summary>
    static Box Scouting()
    {
        Box normal = Ui.Text(Words.Of("collection.scout.normal")), tooLow = Ui.Text(Words.Of("collection.scout.level", "1")),
            locked = Ui.Text(Words.Of("collection.scout.charm_missing", "")), charm = Ui.Text(Words.Of("collection.scout.charm", "")),
            closet = Ui.Text(Words.Of("collection.scout.closet_level", "1"), TextSize.Small);
        tooLow.Add(new CharmUnlockLevelUI(tooLow.Get<LocaliseSmartText>()!));
        var missing = new Box("How to find it")
        {
            Below(),
            new CollectionScoutingUnlockPanel
            {
                NormalObjects = [normal], ImpactLevelTooLowObjects = [tooLow], CharmLockedObjects = [locked], CharmObjects = [charm],
            },
            new Box("Charm")
            {
                new CollectibleGachaModifierLockedCollectibleComposite(),
                    new CollectibleCharmNameComponent(locked.Get<LocaliseSmartText>()!),
                new CollectibleCharmNameComponent(charm.Get<LocaliseSmartText>()!),
            },
            normal, tooLow, locked, charm,
            Ui.Buttons(Ui.Button(Words.Of("collection.go.map"), CollectionScoutingUnlockPanel.OpenScoutScreen, "Map", "map")),
        };
        return new("Scouting")
        {
            Below(), new CollectibleStateComponent { AvailableObjects = [missing], LockedObjects = [missing, closet] },
            new CollectibleMinClosetLevelComponent(closet.Get<LocaliseSmartText>()!), closet, missing,
        };
    }

    static Column Below() => new() { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width };

    static Box Line(string icon, string key, params object[] parameters) => new(key)
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon(icon, 30),
        Ui.Label(Words.Of(key, parameters), TextSize.Small + 2),
    };
}
