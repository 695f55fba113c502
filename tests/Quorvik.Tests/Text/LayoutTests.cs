using Quorvik.UI;

namespace Quorvik.Tests.Text;

public class LayoutTests
{
    [Theory]
    [InlineData("one two", 100, "one |two")]
    [InlineData("one  two", 100, "one  |two")]
    [InlineData("one\u00A0two", 100, "one\u00A0t|wo")]
    [InlineData("a\u200Bmiddling", 170, "a\u200B|middling")]
    [InlineData("to extraordinary", 150, "to |extraor|dinary")]
    [InlineData("a\n\nb", 100, "a\n|\n|b")]
    [InlineData("", 100, "")]
    public void Lines_break_between_words(string text, float width, string expected)
    {
        using var screen = new TextScreen();
        Assert.Equal(expected, Lines(screen, new() { Text = text, FontSize = 40 }, width));
    }

    [Theory]
    [InlineData("你好，世界", 25, "你|好，|世界")]
    [InlineData("他说话「好", 25, "他说|话|「好")]
    [InlineData("马 Willow", 25, "马 |Willow")]
    [InlineData("三頭〜五頭", 25, "三|頭〜|五頭")]
    [InlineData("まだだれも知りません", 85, "まだだれも|知りません")]
    [InlineData("次はタイムトライアルです", 85, "次は|タイムトライアル|です")]
    public void Chinese_and_Japanese_lines_break_at_allowed_places(string text, float width, string expected)
    {
        var items = text.Append(TextEntries.EndLetter)
            .Select(letter => new TextLayoutCharData { Letter = letter, Advance = letter > 'z' ? 10 : 4 });
        Assert.True(TextLines.Break(items.ToArray(), width));
        Assert.Equal(expected, string.Join('|', TextLines.Found.Select(line => (text + ' ')[line.Start..line.End])).TrimEnd());
    }

    [Fact]
    public void A_wrapped_line_is_as_wide_as_its_word()
    {
        using var screen = new TextScreen();
        var one = screen.Show(new() { Text = "one", FontSize = 40 }, 500);
        var both = screen.Show(new() { Text = "one one\none", FontSize = 40, LineSpacing = 1.5f }, 100);
        Assert.Equal(one.ComputedDimension.X, both.ComputedDimension.X, 2);
        Assert.Equal(one.ComputedDimension.Y * 4, both.ComputedDimension.Y, 2);
    }

    [Fact]
    public void Relative_font_sizes_are_limited()
    {
        using var screen = new TextScreen();
        float Height(string text) => screen.Show(new() { Text = text, FontSize = 40 }, 5000, 5000).ComputedDimension.Y / 40;
        float line = Height("x");
        Assert.Equal(line / 2, Height("<s=2><s=0.5>x</s></s>"), 3);
        Assert.Equal(line, Height("<s=abc>x</s>"), 3);
        Assert.Equal(line * 300 / 40, Height("<s=1e9>x</s>"), 3);
    }

    [Fact]
    public void Small_letters_shrink_less_than_large_ones_in_a_small_window()
    {
        using var screen = new TextScreen();
        var tag = screen.Show(new() { Text = "New", FontSize = 16 }, 500);
        var title = screen.Show(new() { Text = "New", FontSize = 40 }, 500);
        Assert.Equal((16, 40), (tag.FontSize, title.FontSize));
        Display.Size = new(960, 540);
        App.Frame();
        Assert.Equal((20, 40), (tag.FontSize, title.FontSize));
        Display.Size = new(1920, 1080);
        App.Frame();
        Assert.Equal(16, tag.FontSize);
    }

    [Fact]
    public void The_largest_font_size_that_breaks_no_word_is_used()
    {
        using var screen = new TextScreen();
        SmartTextPro Fitting(string text) => new() { Text = text, ResizeTextForBestFit = true, ResizeTextMaxSize = 60 };
        Assert.Equal(60, Size(screen.Show(Fitting("Hi"), 1000)));
        int size = Size(screen.Show(Fitting("Extraordinary"), 200));
        Assert.InRange(size, 11, 59);
        Assert.Equal(10, Size(screen.Show(Fitting("Extraordinary"), 20)));
        var line = Fitting("Extraordinary");
        line.HorizontalOverflow = HorizontalWrapMode.Overflow;
        Assert.InRange(screen.Show(line, 20).ComputedDimension.X, 10, 20);

        static int Size(SmartTextLayoutEngine layout) => TextEntries.Items[0].Size;
    }

    [Fact]
    public void A_line_that_is_too_long_ends_with_an_ellipsis()
    {
        using var screen = new TextScreen();
        var text = new SmartTextPro { Text = "Hazel <b>needs a breather</b>\nnow", FontSize = 40 };
        text.HorizontalOverflow = HorizontalWrapMode.Ellipsis;
        Assert.Equal("Hazel ne…|now", Lines(screen, text, 185));
        Assert.True(text.Layout.ComputedDimension.X <= 185);
    }

    [Fact]
    public void The_last_line_can_have_at_least_two_words()
    {
        using var screen = new TextScreen();
        static SmartTextPro Text(bool unrunt) =>
            new() { Text = "She moved off. Follow her slowly", FontSize = 40, UnruntWordFit = unrunt, UnruntRatio = 0.3f };
        Assert.Equal("She moved off. Follow her |slowly", Lines(screen, Text(false), 500));
        Assert.Equal("She moved off. Follow |her slowly", Lines(screen, Text(true), 500));
    }

    [Theory]
    // Breaking earlier would create a third line, or split the long word.
    [InlineData("She moved off. Follow her\nShe moved off. Follow her slowly", 500), InlineData("Unmistakablyhugehorses go", 490)]
    public void Keeping_two_words_in_the_last_line_adds_no_line(string words, float width)
    {
        using var screen = new TextScreen();
        SmartTextPro Text(bool unrunt) => new() { Text = words, FontSize = 40, UnruntWordFit = unrunt, UnruntRatio = 0.6f };
        Assert.Equal(Lines(screen, Text(false), width), Lines(screen, Text(true), width));
    }

    [Fact]
    public void Every_letter_is_one_quad_and_images_have_their_own_mesh()
    {
        using var screen = new TextScreen();
        float without = screen.Show(new() { Text = "a b", FontSize = 20 }, 500).ComputedDimension.X;
        var images = new InlineImageSet(new InlineImageInfo("coin", new() { Texture = new(40, 40) }) { MatchingGlyphHeight = 10 });
        var text = new SmartTextPro { Text = "a<img=coin/> b<img=lost/>", FontSize = 20, ImageSet = images };
        float width = screen.Show(text, 500).ComputedDimension.X;
        Assert.Equal(3 * 4, text.Vertices);
        Assert.Equal(42 * TextEntries.Items[1].GlyphHeight / 10, width - without, 1);
    }

    [Fact]
    public void The_preferred_size_is_enough_for_the_text()
    {
        var label = new SmartTextPro { Text = "Hazel needs a breather.", FontSize = 33 };
        using var screen = new TextScreen(new Box("Row") { new Row(), new Box("Label") { label } });
        Assert.Single(TextLines.Found);
        Assert.InRange(label.Transform.Rect.Width - label.Layout.ComputedDimension.X, 0, 1);
    }

    /// <summary>Returns the text with its line breaks, without characters that belong to no line.</summary>
    static string Lines(TextScreen screen, SmartTextPro text, float width)
    {
        screen.Show(text, width);
        string all = string.Concat(TextEntries.Items.ToArray().Select(item => item.Letter));
        return string.Join('|', TextLines.Found.Select(line => all[line.Start..line.End].TrimEnd(TextEntries.EndLetter)));
    }
}
