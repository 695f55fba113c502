using Quorvik.Cheat;
using Quorvik.UI;

/// <summary>The look of the developer menu: a panel at the left side, so that the valley stays visible.</summary>
static class CheatMenuLook
{
    public const int Width = 920;
    const int CellHeight = 64, PromptHeight = 250, OutputHeight = 150, WayHeight = 44;

    static readonly SuperButtonConfig s_cell = new(Prefab.Of(CellFace), Prefab.Of(CellLabel), Prefab.Of(CellSwitch));

    public static Box Build(Box logs, Box emailLogs)
    {
        var way = new Box("Way") { new LayoutElement { Preferred = new(-1, WayHeight) }, new Row { Alignment = Align.Left } };
        var title = Ui.Heading("", TextSize.Figure);
        Ui.Place(title, Align.Left);
        var list = ScrollLists.Of(new ScrollGrid
        {
            ColumnProfiles = [ColumnProfile.Equal(2)], CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight),
        });
        var buttons = new Box("Buttons") { new LayoutElement { Flexible = new(-1, 1) }, list };
        var pages = new Box("Pages") { new LayoutElement { Flexible = new(-1, 1) } };
        var output = Output(out var text);
        var prompt = Prompt(out var input);
        return new("HxCheatsMenu", active: false)
        {
            new Canvas { Layer = WindowLayers.Developer },
            Ui.Veil(),
            new HxCheatsMenu(logs, emailLogs),
            new CheatSystemScreen
            {
                RootLabel = "Developer menu", Validators = CheatPages.Validators, Tints = Tints(),
                Label = title.Get<ASmartText>()!, TextOutputArea = text, TextOutputParent = output,
                ButtonParent = list.GetBelow<ScrollGrid>()!,
                CheatButtonTemplate = Prefab.Of(CheatCell), NavigationButtonTemplate = Prefab.Of(GroupCell),
                BreadcrumbParent = way, BreadcrumbButtonTemplate = Prefab.Of(Crumb), BreadcrumbSubButtonTemplate = Prefab.Of(Crumb),
                GeneralParent = buttons, CheatValueInput = input, CustomScreenParent = pages,
            },
            new Box("Sheet", Pin.Along(Side.Left, Width) with { Position = new(Gap.Base, 0), Size = new(Width, -2 * Gap.Base) })
            {
                Ui.Paper(),
                new Column { Padding = Gap.Roomy, Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
                // The title is aligned with the text above it.
                way, new Box("Title") { new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Left }, title }, Corner(),
                new Box("Middle") { new LayoutElement { Flexible = new(-1, 1) }, buttons, pages }, output,
            },
            logs, emailLogs, prompt,
        };
    }

    /// <summary>A close button for touch and mouse.</summary>
    static Box Corner()
    {
        var cross = Ui.IconButton("close", static () => CheatSystemScreen.Instance.Hide(), "Close menu", ButtonLook.Quiet);
        cross.Get<HxButton>()!.ForPointersOnly = true;
        return new("Corner", Pin.At(Align.TopRight, 60, 60, -Gap.Tight, -Gap.Tight)) { new LayoutElement { LeaveOut = true }, cross };
    }

    static Quorvik.Core.SerializableDictionary<string, Colour> Tints() => new()
    {
        ["default"] = Palette.Straw, ["danger"] = Palette.Carrot, ["good"] = Palette.MossLight,
    };

    /// <summary>Shows the results of cheats and pages.</summary>
    static Box Output(out ASmartText text)
    {
        var words = Ui.Text("", TextSize.Small, Align.TopLeft);
        text = words.Get<ASmartText>()!;
        return new("Output", Pin.Along(Side.Bottom, 0), active: false)
        {
            Skin.Surface("well"), new LayoutElement { Preferred = new(-1, OutputHeight) }, Ui.ScrollColumn(OutputHeight, words),
        };
    }

    static Box Prompt(out CheatValueInput input)
    {
        var question = Ui.Heading("", TextSize.Heading);
        var submit = Ui.MainButton("OK", static () => { });
        return new("Prompt", Pin.At(Align.Left, Width - 2 * Gap.Wide, PromptHeight, Gap.Base + Gap.Wide))
        {
            Ui.Paper(),
            new Column { Padding = Gap.Roomy, Spacing = Gap.Base, Alignment = Align.Centre },
            question, Ui.TextField("", default, out var field), submit,
            (input = new(question.Get<ASmartText>()!, field, submit.Get<SuperButton>()!)),
        };
    }

    static Box CheatCell() => Cell(new HxButton { Config = s_cell, Type = ButtonLook.Card },
        static button => new CheatButton(button) { HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize });
    static Box GroupCell() =>
        Cell(new HxButton { Config = ButtonLook.Config, Contents = [new SuperButtonImage(Skin.Icon("arrow-right"))] },
            static button => new NavigationButton(button) { HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize });

    static Box Cell(HxButton button, Func<SuperButton, ScrollGridObject> cell) => new("Cell", Pin.At(Align.Centre, Width / 2, CellHeight))
    {
        cell(button), button, new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Left },
    };

    static Box Crumb()
    {
        var crumb = Ui.Button("", static () => { }, type: ButtonLook.Quiet);
        crumb.Get<LayoutElement>()!.Min = new(-1, WayHeight);
        // Not selectable by keys and gamepads: they go back with Escape and start with the first entry of the list.
        crumb.Get<HxButton>()!.ForPointersOnly = true;
        crumb.Get<Row>()!.Padding = new(Gap.Tight, 0);
        crumb.Add(new BreadcrumbButton(crumb.Get<SuperButton>()!));
        return crumb;
    }

    /// <summary>A card with a strip in the colour of its type.</summary>
    static Box CellFace()
    {
        var face = ButtonLook.CardFace();
        face.Add(new Box("Strip", Pin.Along(Side.Left, 8) with { Size = new(8, -24), Position = new(6, 0) })
        {
            new Image { TakesPointers = false }.As(out var strip), new SuperButtonColourTintHandler(strip),
        });
        return face;
    }

    static Box CellLabel()
    {
        var label = ButtonLook.Label();
        label.Add(new LayoutElement { Flexible = new(1, -1) });
        Ui.Place(label, Align.Left);
        return label;
    }

    static Box CellSwitch() => new("Switch")
    {
        new SuperButtonVisual(),
        new LayoutElement { Preferred = new(48, 28) },
        new CanvasGroup().As(out var group),
        Skin.Surface("switch", "good"),
        new Box("Knob", Pin.At(Align.Centre, 22, 22)) { Skin.Surface("knob") }.As(out var knob),
        new SuperButtonToggleHandler(knob.Transform, group),
    };
}
