using Quorvik.UI;

/// <summary>Layout of the popup, for open and for locked regions.</summary>
partial class ZoneDetailsPopup
{
    const float ViewHeight = 300, ThingsHeight = 200, NewSize = 110;

    readonly LocaliseSmartText m_titleText, m_fastTravelText;
    readonly SpriteAsyncImage m_locationImage;
    readonly ZoneDetailsThingsToDiscoverScrollGrid m_thingsToDiscoverScrollGrid;
    readonly ItemComposite m_lockedNewItemComposite = new();
    readonly AnimalComposite m_lockedNewAnimalComposite = new();
    readonly Box m_unlockedUI, m_lockedUI, m_fastTravelUI, m_lockedNewItemUI, m_lockedNewAnimalUI,
        m_storyChapter = Requirement("zone_details.story_chapter"), m_playerLevel = Requirement("zone_details.player_level"),
        m_closetLevel = Requirement("zone_details.closet_level"), m_location = Requirement("zone_details.location"),
        m_unknownLocationLocked = Ui.Text(Words.Of("zone_details.unknown")),
        m_lockedFastTravelItem = Ui.Text(Words.Of("zone_details.has_fast_travel"), colour: Palette.InkSoft);

    ZoneDetailsPopup(LocaliseSmartText title, SpriteAsyncImage view)
    {
        (m_titleText, m_locationImage) = (title, view);
        m_fastTravelUI = Ui.Label(Words.Of("zone_details.fast_travel", "0", "0"));
        m_fastTravelText = m_fastTravelUI.Get<LocaliseSmartText>()!;
        m_unlockedUI = new("Open")
        {
            Below(), m_fastTravelUI, Ui.Text(Words.Of("zone_details.discover"), colour: Palette.InkSoft),
            ZoneDetailsThingsToDiscoverScrollGrid.Build(ThingsHeight, out m_thingsToDiscoverScrollGrid),
        };
        var itemName = Ui.Label(Words.Of(""));
        m_lockedNewItemUI = New("zone_details.new_item", m_lockedNewItemComposite,
            new Box("Picture", Pin.At(Align.Centre, NewSize, NewSize))
        {
            new Image { KeepAspect = true, TakesPointers = false }, new SpriteAsyncImage().As(out var picture), new ItemIconUI(picture),
        }, itemName);
        m_lockedNewItemUI.Add(new ItemNameUI(itemName.Get<LocaliseSmartText>()!));
        var animalName = Ui.Label(Words.Of(""));
        m_lockedNewAnimalUI = New("zone_details.new_animal", m_lockedNewAnimalComposite,
            AnimalScrollGridItemUI.Portrait(Pin.At(Align.Centre, NewSize, NewSize)), animalName);
        m_lockedNewAnimalUI.Add(new AnimalNameUI(animalName.Get<LocaliseSmartText>()!));
        m_lockedUI = new("Closed")
        {
            Below(),
            new Box("Lock") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("lock", 36),
                Ui.Heading(Words.Of("zone_details.locked"), TextSize.Heading) },
            m_storyChapter, m_playerLevel, m_closetLevel, m_location, m_unknownLocationLocked, m_lockedFastTravelItem,
            new Box("New") { new Row { Spacing = Gap.Wide, Alignment = Align.Centre }, m_lockedNewItemUI, m_lockedNewAnimalUI },
        };
    }

    [Scene("ZoneDetailsPopup")]
    static void Build(Scene scene)
    {
        var title = Ui.PopupTitle(Words.Of(""));
        var view = ScoutingMapCards.Photograph(out var image, ViewHeight);
        var popup = new ZoneDetailsPopup(title.Get<LocaliseSmartText>()!, image);
        scene.AddPopup(popup, Ui.Popup(title,
        [
            new Box("About") { Below(), new LayoutElement { Flexible = new(1, -1) }, view, popup.m_unlockedUI, popup.m_lockedUI },
        ], [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back")]));
    }

    [Tour("ZoneDetailsPopup", From = "ScoutScreen")]
    static object Place() => new ContextData("lark_meadow");

    static Column Below() => new() { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width };

    static Box Requirement(string key) => Ui.Label(Words.Of(key, ""));

    static Box New(string key, Component composite, params ReadOnlySpan<SceneObject> shown)
    {
        var box = new Box(key) { composite, new Column { Spacing = Gap.Hair, Alignment = Align.Top } };
        foreach (var thing in shown) box.Add(thing);
        box.Add(Ui.Text(Words.Of(key), TextSize.Small, colour: Palette.InkSoft));
        return box;
    }
}
