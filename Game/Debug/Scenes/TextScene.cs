using Quorvik.Localisation;
using Quorvik.UI;

namespace Game;

using static Pieces;

/// <summary>All that a label can do, on pages of its own: `./play --scene Text`, then `click Markup` and the like.</summary>
static class TextScene
{
    const string Sentence = "Hazel needs a breather. Walk with her, then see what Old Tam has left on the doorstep of the mill.";

    static readonly DateTime s_evening = new(2024, 3, 5, 21, 7, 0);

    static readonly InlineImageSet s_images = new(
        new("coin", Shapes.Ring(10, 4)) { MatchingGlyphHeight = 20, Pivot = new(0, 0.15f) },
        new("dot", Shapes.Rounded(10)) { MatchingGlyphHeight = 20, Pivot = new(0, 0.15f), InheritColour = true });

    [Scene("Text")]
    static async Task Build(Scene scene)
    {
        await TextLook.Load();
        var pages = new Box("Pages", Pin.Fill(new(60, 0, 60, 110)));
        scene.Add(new Box("Text")
        {
            new Canvas(),
            new Image { Colour = Paper },
            new Box("Tabs", Pin.Along(Side.Top, 100))
            {
                new Row { Spacing = 16, Alignment = Align.Centre },
                Tab("Sizes", Sizes), Tab("Markup", Markup), Tab("Boxes", Boxes), Tab("Languages", Languages), Tab("Arabic", Arabic),
                Tab("Typing", Typing), Tab("Effects", Effects),
            },
            pages,
        });
        Show(Sizes());

        Box Tab(string name, Func<Box> page) => Button(name, () => Show(page()));

        void Show(Box page)
        {
            pages.DestroyChildren();
            pages.Add(page);
        }
    }

    static Box Sizes() => Stack(
        from size in (int[])[12, 14, 17, 20, 24, 30, 38, 48, 64, 80, 96]
        select Say($"{size} Ride out, <b>Willow</b> and <i>Änne</i>! Ελλάδα, Жеребёнок", size, wrap: HorizontalWrapMode.Ellipsis));

    static Box Markup() => Stack(
        Say("Plain, <b>bold</b>, <i>italic</i>, <b><i>both</i></b>, <s=1.5>larger</s> and <s=0.7>smaller</s>."),
        Say("<c=#8C4726>Leather</c>, <c=#2B6E96>lake</c>, <c=#2B6E9655>thin as air</c>, and back."),
        Say("80 <img=coin/> and <c=#A33A2B>3 <img=dot/></c> for a hat."),
        Say("AVATAR Tomato, «Ἀθήνα», fi ffl, 1,234.50", 48, TextLook.Heading),
        Say("<b>never closed, so all of it is literal"),
        Say("3 <lt/> 4 <gt/> 2, 12<nbsp/>km, a horse called <lt/>b<gt/>"),
        Say("Wide apart", 40, spacing: 0.2f));

    static Box Boxes() => new("Boxes")
    {
        new Grid { Cell = new(560, 260), Spacing = new(32, 32) },
        Framed(new() { Text = Sentence, FontSize = 30 }),
        Framed(new() { Text = Sentence, FontSize = 30, Alignment = Align.Centre, LineSpacing = 1.3f }),
        Framed(new() { Text = Sentence, FontSize = 30, Alignment = Align.BottomRight }),
        Framed(new() { Text = Sentence, ResizeTextForBestFit = true, ResizeTextMaxSize = 96, Alignment = Align.Centre }),
        Framed(new() { Text = "Ride out", ResizeTextForBestFit = true, ResizeTextMaxSize = 200, Alignment = Align.Centre }),
        Framed(new() { Text = Sentence, FontSize = 30, HorizontalOverflow = HorizontalWrapMode.Ellipsis, Alignment = Align.Left }),
        Framed(new() { Text = Sentence, FontSize = 44, LineSpacing = 1.1f }),
        Framed(new() { Text = "She moved off. Follow her slowly now.", FontSize = 34, UnruntWordFit = true, Alignment = Align.Centre }),
        Framed(new() { Text = "Donaudampfschifffahrtsgesellschaftskapitän", FontSize = 44 }),
    };

    static Box Languages() => new("Languages")
    {
        new Grid { Cell = new(340, 120), Spacing = new(12, 12) },
        from language in LocalisationManager.AllLanguages
        select new Box(language.Key)
        {
            new SmartTextPro
            {
                Text = $"{language.Title}\n<s=0.6>{DateFormatter.ToFormatedDate(s_evening, DateTimeFormatStyle.Full, false, language)}</s>",
                FontSize = 30, LanguageOverride = language.Key, BidiSetting = BidiSetting.DetectFromText, Colour = Ink,
                Alignment = Align.Centre,
            },
        },
    };

    static Box Arabic() => Stack(
        from size in (int[])[24, 34, 48, 64]
        select Say(
            "خرجنا إلى الوادي مع <b>هيزل</b> (فرس بنية)، والتقينا بفارس اسمه Robin في الساعة 9:30 صباحًا. هل ستأتي معنا؟",
            size, bidi: BidiSetting.RightToLeft),
        Say("اليوم 3 خيول، وغدًا <c=#2B6E96>12</c> حصانًا. 80 <img=coin/>", 40, bidi: BidiSetting.RightToLeft),
        Say("עִבְרִית: הסוס שלי נקרא Willow, (והוא לבן).", 40, bidi: BidiSetting.RightToLeft));

    static Box Effects()
    {
        var lines = Stack(
            Fading(new SmartTextFadeFX { FadeInLength = 8 }),
            Fading(new SmartTextScaleFadeFX { FadeInLength = 12 }),
            Fading(new SmartTextSlideFadeFX { SlideGap = 60, FadeInLength = 12 }),
            Say("A shadow behind <c=#2B6E96>every</c> letter and 80 <img=dot/>", 64));
        lines.Transform[3].Owner.Add(new SmartTextShadow { EffectDistance = new(3, -3), EffectColor = new(0.2f, 0.1f, 0, 0.4f) });
        return lines;

        Box Fading(SmartTextFadeFX fade)
        {
            var line = Say("She moved off. Follow slowly; she is <b>listening</b> <img=dot/>", 48);
            line.Add(fade);
            line.Add(new SmartTextFadeController { ShowTiming = 20 }.As(out var controller));
            line.Add(new AtStart(controller.ShowFade));
            return line;
        }
    }

    static Box Typing() => new("Fields")
    {
        new Column { Spacing = 24, Padding = 20 },
        Ui.TextField("Hazel", "settings.language", out _, limit: 16, type: ContentType.Name),
        Ui.TextField("", "settings.language", out _),
        Ui.TextField("הסוס שלי נקרא Willow", "settings.language", out _),
        Ui.TextField("secret", "settings.language", out _, type: ContentType.Password),
        Long(),
    };

    static Box Long()
    {
        var box = Ui.TextField(Sentence, "settings.language", out var field);
        box.Get<LayoutElement>()!.Preferred = new(620, 220);
        field.LineType = LineType.MultiLineNewline;
        field.TextComponent.Alignment = Align.TopLeft;
        return box;
    }

    static Box Stack(params IEnumerable<object> lines)
    {
        var stack = new Box("Lines") { new Column { Spacing = 14, Expands = Axis.Width } };
        foreach (object line in lines)
            if (line is Box one) stack.Add(one);
            else foreach (var box in (IEnumerable<Box>)line) stack.Add(box);
        return stack;
    }

    static Box Say(string text, int size = 40, string font = TextLook.Text, HorizontalWrapMode wrap = HorizontalWrapMode.Wrap,
        float spacing = 0, BidiSetting bidi = BidiSetting.UseGlobalFlag) => new("Line")
    {
        new SmartTextPro
        {
            Text = text, FontSize = size, GlobalFont = font, Colour = Ink, ImageSet = s_images,
            HorizontalOverflow = wrap, CharacterSpacing = spacing, BidiSetting = bidi,
            Alignment = bidi == BidiSetting.RightToLeft ? Align.TopRight : Align.TopLeft,
        },
    };

    static Box Framed(SmartTextPro text)
    {
        text.Colour = Ink;
        return new("Frame") { Card(Milk), new Box("Text", Pin.Fill(20)) { text } };
    }

    sealed class AtStart(Action call) : Component
    {
        protected override void OnStart() => call();
    }
}
