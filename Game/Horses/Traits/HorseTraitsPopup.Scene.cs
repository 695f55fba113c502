using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Layout: the horse and its traits on the left, the selected trait on the right.</summary>
sealed partial class HorseTraitsPopup
{
    const int MostTraits = 2;
    const float Width = 1180, PictureSize = 330, LargePictureSize = 500, IconSize = 124, WidthPerLevel = 100, StrapHeight = 12;

    readonly HorseModelComposite m_horseComposite = new();
    readonly Box m_title = Ui.PopupTitle(Words.Of("collection.category.traits"));
    readonly Box m_picture = HorsePicture.Portrait(PictureSize);
    readonly Box[] m_tabs = new Box[MostTraits], m_markers = new Box[MostTraits];
    readonly HorseTraitComposite[] m_tabTraits = new HorseTraitComposite[MostTraits];
    readonly HorseTraitComposite m_selectedTraitComposite = new();
    readonly HorseTraitLevelUI[] m_levels = new HorseTraitLevelUI[MostLevels];
    readonly Box m_levelRow, m_strap, m_levelUpSection, m_isMaxLevelUI, m_taskUI, m_levelUpButton, m_stablesCallout, m_deeplinkButton;
    readonly ImageSlicedFilled m_strapFill;
    /// <summary>Enabled while the item for the next level can be given.</summary>
    readonly TutorialTarget m_giftTarget = new("HorseTraits.Gift") { Enabled = false };
    readonly HorseTraitDescUI m_desc;
    readonly LocaliseSmartText m_descHeader, m_levelUpHeader;
    readonly APlayerTaskMissionObjectiveComposite m_taskComposite;
    readonly Box m_contents;

    HorseTraitsPopup()
    {
        for (int i = 0; i < MostTraits; i++) m_tabs[i] = Tab(i);
        m_strap = Ui.Progress(0, out m_strapFill, "brass");
        m_levelRow = Levels();
        var header = Ui.Label(Words.Of(""), TextSize.Small, Align.Left, Palette.InkSoft);
        m_descHeader = header.Get<LocaliseSmartText>()!;
        var about = Ui.Text(Words.Of(""), place: Align.Left);
        m_desc = new(about.Get<LocaliseSmartText>()!);
        about.Add(m_desc);

        var next = Ui.Label(Words.Of("traits.level_up_header", 2), place: Align.Left);
        m_levelUpHeader = next.Get<LocaliseSmartText>()!;
        m_taskUI = TraitExercise.Build(out m_taskComposite);
        m_taskUI.Add(new LayoutElement { Flexible = new(1, -1) });
        m_deeplinkButton = Ui.Button(Words.Of("traits.go"), TaskDeeplinkOnClick, "Practise");
        m_levelUpButton = Ui.MainButton(Words.Of("trait.level_up_button"), LevelUpOnClick, "Level up");
        m_levelUpButton.Add(m_giftTarget);
        m_stablesCallout = Ui.Text(Words.Of("traits.in_stables"), TextSize.Small, colour: Palette.InkSoft);
        m_levelUpSection = new("Growing")
        {
            Skin.Surface("well"), new Column { Padding = Gap.Base, Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            next,
            new Box("To practise") { new Row { Spacing = Gap.Base, Alignment = Align.Left }, m_taskUI, m_deeplinkButton },
            HorseTraitLevelUpBondLevelUI.Build(),
            new Box("Gift") { new Row { Alignment = Align.Centre }, m_levelUpButton, m_stablesCallout },
        };
        m_isMaxLevelUI = new("Best")
        {
            Skin.Surface("well"), new Row { Padding = Gap.Base, Spacing = Gap.Tight, Alignment = Align.Left }, Ui.Icon("rosette", 48),
            Ui.Text(Words.Of("traits.best"), place: Align.Left),
        };
        var name = Ui.Heading("", TextSize.Figure);
        var nameText = new LocaliseSmartText();
        Ui.Place(name, Align.Left);
        name.Add(nameText);
        m_contents = new("Trait")
        {
            m_selectedTraitComposite, new HorseTraitNameUI(nameText),
            new Column { Spacing = Gap.Base, Alignment = Align.TopLeft, Expands = Axis.Width },
            new LayoutElement { Flexible = new(1, -1) },
            new Box("Head")
            {
                new Row { Spacing = Gap.Base, Alignment = Align.Left }, HorseTraitIconUI.Build(IconSize),
                new Box("Names")
                {
                    new LayoutElement { Flexible = new(1, -1) },
                    new Column { Spacing = Gap.Tight, Alignment = Align.TopLeft }, name, HorseTraitRarityUI.Build(),
                },
            },
            m_levelRow,
            new Box("About") { new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft, Expands = Axis.Width }, header, about },
            m_levelUpSection, m_isMaxLevelUI,
        };
    }

    [Scene("HorseTraitsPopup")]
    static void Build(Scene scene) => Build(scene, MenuFrameElements.InventoryButton);
    [Scene("HorseTraitsStorePopup")]
    static void BuildForStore(Scene scene) => Build(scene, MenuFrameElements.None);

    static void Build(Scene scene, MenuFrameElements around)
    {
        var popup = new HorseTraitsPopup
        {
            MenuFrameState = around, m_wantsInventoryButton = around.HasFlag(MenuFrameElements.InventoryButton),
        };
        scene.AddPopup(popup, Ui.Popup(popup.m_title,
        [
            new Box("Horse and trait")
            {
                popup.m_horseComposite, new Row { Spacing = Gap.Roomy, Alignment = Align.Top },
                new Box("Horse")
                {
                    new Column { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width }, popup.m_picture,
                    popup.m_tabs,
                },
                popup.m_contents,
            },
        ], [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back")], Width));
    }

    /// <summary>A tab for one of the horse's traits.</summary>
    Box Tab(int index)
    {
        var name = Ui.Label(Words.Of(""), TextSize.Small, Align.Left);
        name.Add(new LayoutElement { Flexible = new(1, -1) });
        m_markers[index] = new("Open") { new LayoutElement { LeaveOut = true }, Skin.Ring("card", "chosen") };
        return new($"Trait {index + 1}")
        {
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = () => ShowTrait(index) },
            new LayoutElement { Min = new(-1, 76) }, new Row { Padding = new(Gap.Tight, 4), Spacing = Gap.Tight, Alignment = Align.Left },
            (m_tabTraits[index] = new()), new HorseTraitNameUI(name.Get<LocaliseSmartText>()!),
            HorseTraitIconUI.Build(60), name, HorseTraitLevelUpReadyBadgeUI.Build(), m_markers[index],
        };
    }

    /// <summary>The levels as studs on a strap, which is filled up to the current one.</summary>
    Box Levels()
    {
        const float stud = HorseTraitLevelUI.Size;
        var studs = new Box("Studs") { new Row { Spacing = WidthPerLevel - stud, Alignment = Align.Left } };
        for (int i = 0; i < MostLevels; i++)
        {
            int level = i + 1;
            studs.Add(HorseTraitLevelUI.Build($"Level {level}", () => TraitLevelOnClick(level), out m_levels[i]));
        }
        return new("Levels")
        {
            new LayoutElement { Min = new(-1, stud + Gap.Base) },
            new Box("Strap", Pin.At(Align.Left, 0, StrapHeight, stud / 2)) { new Row(), new SizeFitter { Fits = Axis.Width }, m_strap },
            new Box("On the strap", Pin.At(Align.Left, 0, stud)) { new Row(), new SizeFitter { Fits = Axis.Width }, studs },
        };
    }
}
