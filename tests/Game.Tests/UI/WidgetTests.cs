using Quorvik.UI;

public class WidgetTests
{
    [Theory]
    [InlineData(1000, "Centre", 200, 600)]
    [InlineData(1000, "Start", 20, 600)]
    [InlineData(1000, "End", 380, 600)]
    [InlineData(500, "Centre", 20, 460)]
    public void A_maximum_width_applies_within_the_margins(float room, string alignment, float left, float width)
    {
        using var app = new TestApp();
        var sized = new Box("Sized")
        {
            new MaxDimensionUISizer
            {
                MaxWidth = 600, Margin = new(20, 0), HorizontalAlignment = Enum.Parse<MaxDimensionUISizer.Alignment>(alignment),
            },
        };
        var around = new Box("Room", Pin.At(Align.Centre, room, 400)) { sized };
        Scenes.Active.Add(new Box("Screen") { new Canvas(), around });
        App.Frame();
        var place = sized.Transform.In(around.Transform);
        Assert.Equal((left, width, 400f),
            (MathF.Round(place.X - around.Transform.Rect.X), MathF.Round(place.Width), MathF.Round(place.Height)));
    }

    [Fact]
    public void A_language_can_have_its_own_fonts()
    {
        using var game = new TestGame();
        var fonts = GlobalSdfFontList.Instance!;
        fonts.AddOverrideSet(new("Round"));
        fonts.AddOverrideSet(new("Angular"));
        Scenes.Active.Add(new("Fonts") { new LanguageGlobalFontSwitcher { LanguageFontOverrides = [new("elvish", "Round")] } });
        App.Frame();
        Assert.Equal(-1, fonts.ActiveOverrideIndex);
        Scenes.Active.Add(new("Fonts")
        {
            new LanguageGlobalFontSwitcher { LanguageFontOverrides = [new("english", "Angular"), new("english", "Round")] },
        });
        App.Frame();
        Assert.Equal(fonts.OverrideSetsCount - 1, fonts.ActiveOverrideIndex);
    }

    [Fact]
    public void A_carousel_has_a_dot_for_each_item_that_scrolls_to_it()
    {
        using var app = new TestApp();
        var items = new List<string> { "Bella", "Comet", "Dot", "Ember", "Fern" };
        static SceneObject Cell() => new Box("Cell", Pin.At(Align.Centre, 400, 300)) { new ScrollGridObject() };
        var grid = new ScrollGrid
        {
            IsHorizontal = true, SpringSnap = true, Provider = new ScrollGridItems<string>(items, Cell, static (_, _) => { }),
        };
        var list = ScrollLists.Of(grid, new LoopingScrollRect { Content = null! });
        var dots = Ui.Dots(grid);
        Scenes.Active.Add(new Box("Screen") { new Canvas(), new Box("Carousel", Pin.At(Align.Centre, 420, 340)) { list }, dots });
        App.Frame(3);
        Assert.Equal((5, 0), (dots.Transform.Count, dots.Get<PageDots>()!.Page));
        Pointer.Send<IPointerClick>(dots.Transform[4].Owner, new());
        App.Frame(10);
        // Moves back by one page, not forwards past all others.
        Assert.Contains(grid.FirstIndexOnVisibleMiddleRow % 5, new[] { 0, 4 });
        App.Frame(50);
        Assert.Equal((4, 4), (grid.FirstIndexOnVisibleMiddleRow % 5, dots.Get<PageDots>()!.Page));
        items.RemoveRange(3, 2);
        grid.ResetAll(resetScrollPosition: true);
        App.Frame(3);
        Assert.Equal((3, 0), (dots.Transform.Count, dots.Get<PageDots>()!.Page));
    }

    [Fact]
    public void Credits_show_their_lists_in_order()
    {
        using var app = new TestApp();
        IGroupedScrollGridProvider credits = new HxCredits(
            new("Game", "Notice") { CoreTeam = ["A", "B", "C"], Management = ["D"], ThirdPartyAttributions = [new(default, "Font")] },
            new("", "") { SpecialThanks = ["E-F"] });
        // The groups are: the game, three lists with headings (one of them is empty), thanks, a font, the studio.
        Assert.Equal([2, 4, 1, 2, 2, 2, 2], Enumerable.Range(0, credits.ScrollGridGroupCount()).Select(credits.ScrollGridItemCount));
        var thanks = credits.ScrollGridObjectTemplate(4, 1).Spawn();
        credits.UpdateScrollGridObject(thanks.Get<ScrollGridObject>()!, 4, 1);
        Assert.Equal("E\nF", thanks.Get<ASmartText>()!.Text);
    }

    [Fact]
    public void Credits_scroll_by_themselves_and_by_keys()
    {
        using var app = new TestApp();
        var names = Enumerable.Range(0, 60).Select(i => $"Name {i}").ToArray();
        var roll = new HxCredits(new("Game", "Notice") { CoreTeam = names }).Build();
        Scenes.Active.Add(new Box("Screen") { new Canvas(), new Box("Room", Pin.At(Align.Centre, 900, 600)) { roll } });
        App.Frame(3);
        var view = roll.GetBelow<AutoLoopingScrollRect>()!;
        float alone = Passed();
        App.Send(new("key/Down", 1));
        float hurried = Passed();
        App.Send(new("key/Down", 0));
        App.Send(new("key/Up", 1));
        Passed();
        float back = Passed();
        App.Send(new("key/Up", 0));
        App.Frame(600);
        Assert.True(alone > 50 && hurried > 2 * alone && back < -alone, $"{alone}, {hurried}, {back}");
        Assert.Equal(alone, Passed(), 10f);

        float Passed()
        {
            float before = view.GetScrollAbsolutePosition();
            App.Frame(60);
            return MathF.IEEERemainder(view.GetScrollAbsolutePosition() - before, view.MaxScrollPosition);
        }
    }

    [Fact]
    public void One_tab_is_open_and_uses_all_the_space()
    {
        using var app = new TestApp();
        var arrows = Enumerable.Range(0, 3).Select(_ => new Box("Open")).ToArray();
        var headers = arrows.Select(arrow => new AccordionMenuHeader { CurrentTabUI = [arrow] }).ToArray();
        var contents = Enumerable.Range(0, 3).Select(_ => new Box("Content", Pin.Along(Side.Top, 0))).ToArray();
        var menu = new AccordionMenu
        {
            Headers = headers, Contents = [.. contents.Select(content => content.Transform)], AnimationLength = 0.2f,
        };
        var root = new Box("Menu", Pin.At(Align.Centre, 400, 600)) { menu, new Column { Controls = Axis.Width } };
        for (int i = 0; i < 3; i++)
        {
            root.Add(new Box("Header", Pin.Along(Side.Top, 50)) { headers[i] });
            root.Add(contents[i]);
        }
        Scenes.Active.Add(new Box("Screen") { new Canvas(), root });
        menu.Init(2);
        App.Frame();
        Assert.Equal([0, 0, 450], contents.Select(content => content.Active ? content.Transform.Rect.Height : 0));
        headers[2].TabOnClick();
        // During the animation, another click is ignored.
        headers[0].TabOnClick();
        App.Frame(20);
        Assert.Equal(1, menu.CurrentTabIndex);
        Assert.Equal([0, 450, 0], contents.Select(content => content.Active ? content.Transform.Rect.Height : 0));
        menu.Init(0);
        Assert.Equal([true, false, false], arrows.Select(arrow => arrow.Active));
        root.Get<Column>()!.Spacing = 20;
        App.Frame();
        Assert.Equal([390, 0, 0], contents.Select(content => content.Active ? content.Transform.Rect.Height : 0));
    }

    [Theory]
    [InlineData(false, 1), InlineData(true, 2)]
    public void Cells_appear_one_after_another_or_in_groups(bool byGroups, int shown)
    {
        using var app = new TestApp();
        var group = Prefab.Of(static () => new Box("Group") { new ScrollGridGroup() });
        var cell = Prefab.Of(static () => new Box("Cell", Pin.At(Align.Centre, 100, 50))
        {
            new ScrollGridObject(), new CanvasGroup(), new TweenAnimator { Enabled = false, EntrySequence = Moves.FadeIn(0.2f) },
        });
        var grid = new GroupedScrollGrid { StaticGroups = [new(group, cell, cell), new(group, cell)] };
        var list = ScrollLists.Of(grid);
        // Lists have their own faster animation.
        grid.Owner.Get<TweenAnimatorScrollGridHandler>()!.Enabled = false;
        grid.Owner.Add(byGroups ? new TweenAnimatorGroupedScrollGridHandler()
            : new TweenAnimatorScrollGridHandler { InitialDelay = 0.25f });
        Scenes.Active.Add(new Box("Screen") { new Canvas(), new Box("Room", Pin.At(Align.Centre, 420, 340)) { list } });
        App.Frame(40);
        Assert.Equal(shown, Enumerable.Range(0, 3).Count(i => grid.GetVisibleObjectAtIndex(i)!.Owner.Get<CanvasGroup>()!.Alpha == 1));
    }

    [Fact]
    public void Particles_that_are_activated_later_are_also_masked()
    {
        using var app = new TestApp();
        var dust = new Box("Dust", active: false) { new ParticleEffect { Rate = 60, Size = 20, Life = 10 } };
        Scenes.Active.Add(new Box("Screen") { new Canvas(), new SoftMask(), new CanvasParticleSoftMaskable(), dust });
        App.Frame();
        dust.Active = true;
        App.Frame(10);
        Assert.Equal("Canvas/Effects", dust.Get<Graphic>()!.Drawn[0].Shader.Name);
    }

    [Fact]
    public void A_palette_colour_can_fade_a_graphic_without_changing_its_colour()
    {
        using var app = new TestApp();
        var image = new Image();
        Scenes.Active.Add(new Box("Screen") { new Canvas(), new Box("Tag") { image, new HxMasterColorUIGraphic("cream", 0.5f) } });
        App.Frame();
        Assert.Equal((0.5f, 1), (image.Alpha, image.Colour.A));
    }

    [Theory]
    [InlineData(0, "core.rarity.0", "RarityDefault", "BodyText")]
    [InlineData(1, "core.rarity.1", "RarityCommon", "BodyText")]
    [InlineData(5, "core.rarity.5", "RarityLegendary", "cream")]
    public void A_rarity_is_shown_by_stars_a_word_and_colours(int rarity, string name, string colour, string textColour)
    {
        using var app = new TestApp();
        var ui = new RarityUI
        {
            RarityStars = [.. Enumerable.Range(0, 5).Select(_ => new SceneObject("Star"))],
            RarityNameText = new(),
            Tinted = [new()],
            Texts = [new()],
            TextRarityColours = new Dictionary<Rarity, string> { [Rarity.Legendary] = "cream" },
        };
        var label = new Box("Label") { new SmartTextPro(), ui.RarityNameText, ui.Tinted[0], ui.Texts[0] };
        Scenes.Active.Add(new Box("Screen") { new Canvas(), label });
        ui.Init((Rarity)rarity);
        Assert.Equal((rarity, name), (ui.RarityStars.Count(star => star.Active), ui.RarityNameText.Key));
        Assert.Equal((colour, textColour), (ui.Tinted[0].MasterColourKey, ui.Texts[0].MasterColourKey));
        Assert.DoesNotContain(app.Lines, line => line.Severity == Severity.Error);
    }
}
