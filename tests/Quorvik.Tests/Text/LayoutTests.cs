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
    [InlineData("三頭五頭", 25, "三頭|五頭")]
    [InlineData("三頭、五頭", 25, "三|頭、|五頭")]
    [InlineData("まだ\u200Bだれも\u200B知りません", 85, "まだ\u200Bだれも\u200B|知りません")]
    [InlineData("次は\u200Bタイムトライアルです", 85, "次は\u200B|タイムトライアル|です")]
    public void Japanese_lines_break_between_phrases_or_at_the_edge(string text, float width, string expected)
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

    [Fact]
    public void A_short_last_line_is_no_reason_to_break_a_word()
    {
        using var screen = new TextScreen();
        var text = new SmartTextPro { Text = "Unmistakablyhugehorses go", FontSize = 40, UnruntWordFit = true, UnruntRatio = 0.6f };
        Assert.Equal("Unmistakablyhugehorses |go", Lines(screen, text, 490));
    }

    /// <summary>A label that is as high as its text must have room for the line that is added.</summary>
    [Fact]
    public void The_preferred_height_includes_lines_that_are_added_for_a_longer_last_line()
    {
        const string words = "She moved off. Follow her slowly and quietly, please. She moved off. Follow her slowly";
        using var screen = new TextScreen();
        for (int width = 300; width < 600; width += 10)
        {
            var label = new SmartTextPro { Text = words, FontSize = 40, UnruntWordFit = true, UnruntRatio = 0.6f };
            screen.Show(label, width);
            Assert.Equal(label.Layout.ComputedDimension.Y, label.Preferred(new(), words, Axis.Height, width), 1);
        }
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
