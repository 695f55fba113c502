using Quorvik.UI;

namespace Quorvik.Tests.Text;

public class MarkupTests
{
    /// <summary>An opening tag is shown by its name and value, a closing one with "/", and a single one with "!".</summary>
    [Theory]
    [InlineData("<b>bold</b> and <i>italic</i>", "b b/ i i/")]
    [InlineData("<B>x</b>", "b b/")]
    [InlineData("<b>x", "")]
    [InlineData("x</b>", "")]
    [InlineData("<b><i>x</b></i>", "")]
    [InlineData("<img=coin/> <img=coin> <lt> <lt/>", "img! lt!")]
    [InlineData("<<b>x</b>", "b b/")]
    [InlineData("a < b > c, <bold>, <>, </>, <", "")]
    [InlineData("<c=#FF0000 >x</c>", "c=#FF0000 c/")]
    [InlineData("<c= >x</c><c =red>y</c>", "c c/ c c/")]
    public void Only_complete_tags_are_recognised(string text, string expected)
    {
        var tags = new List<Tag>();
        SmartTextParser.Parse(text, tags);
        string[] names = ["b", "i", "s", "c", "img", "cs", "lt", "gt", "zwsp", "nbsp"];
        Assert.Equal(expected, string.Join(' ', tags.Select(tag => names[(int)tag.Type] + tag.Mode switch
        {
            TagMode.Closing => "/",
            TagMode.SelfClosing => "!",
            _ => SmartTextParser.GetAttributeValue(text, tag) is { Length: > 0 } value ? $"={value}" : "",
        })));
    }

    [Fact]
    public void Markup_typed_by_a_player_is_shown_as_text()
    {
        string text = $"<c=#A33A2B>{SmartTextParser.Escape("<b> </c> <img=x/>")} is tired</c>";
        Assert.Equal("<b> </c> <img=x/> is tired", SmartTextParser.Plain(text));
    }

    [Theory]
    [InlineData("#F00", 255, 0, 0, 255)]
    [InlineData("#F008", 255, 0, 0, 136)]
    [InlineData("#8C472680", 140, 71, 38, 128)]
    [InlineData("#8C4726", 140, 71, 38, 255)]
    public void Hexadecimal_colours_are_read(string text, byte red, byte green, byte blue, byte alpha)
    {
        Assert.True(Style.TryParseHexColor(text, out var colour));
        Assert.Equal(new(red, green, blue, alpha), colour);
        Assert.All(["#GG0000", "F00", "#F0000"], wrong => Assert.False(Style.TryParseHexColor(wrong, out _)));
    }
}
