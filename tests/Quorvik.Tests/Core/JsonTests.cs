using System.Text;
using Quorvik.Core;

public class JsonTests
{
    [Fact]
    public void Values_are_the_same_after_writing_and_reading()
    {
        var value = new Dictionary<string, object?>
        {
            ["whole"] = long.MinValue, ["part"] = 0.1, ["text"] = "é \"\t/😀", ["yes"] = true, ["none"] = null,
            ["list"] = new List<object?> { 1L, new List<object?>() },
        };
        foreach (bool raw in (bool[])[true, false])
            foreach (bool formatted in (bool[])[true, false])
                Assert.Equal(value, JSON.Deserialise(JSON.SerialiseToUtf8(value, formatted, raw)));
    }

    /// <summary>Requests are signed, so any other byte would make them invalid.</summary>
    [Theory]
    [InlineData("é\t/\u007f😀", false, """
        "\u00e9\t/\u007f\ud83d\ude00"
        """)]
    [InlineData("é\t/😀", true, """
        "é\t/😀"
        """)]
    [InlineData(3.0, false, "3")]
    [InlineData(-0.0, false, "0")]
    [InlineData(0.1f, false, "0.1")]
    [InlineData(-1234.5, false, "-1234.5")]
    [InlineData(0.0001, false, "0.0001")]
    [InlineData(0.00001, false, "1E-5")]
    [InlineData(2.5e-7, false, "2.5E-7")]
    [InlineData(123456789012345.0, false, "123456789012345")]
    [InlineData(1e15, false, "1E+15")]
    [InlineData(1.7976931348623157e308, false, "1.7976931348623157E+308")]
    [InlineData(double.NaN, false, "NaN")]
    [InlineData(ulong.MaxValue, false, "18446744073709551615")]
    [InlineData('x', false, "\"x\"")]
    [InlineData(DayOfWeek.Friday, false, "\"Friday\"")]
    [InlineData(new[] { 1, 2 }, false, "[1,2]")]
    public void The_written_text_has_an_exact_format(object value, bool raw, string expected) =>
        Assert.Equal(expected, Encoding.UTF8.GetString(JSON.SerialiseToUtf8(value, false, raw)));

    [Fact]
    public void Formatted_text_has_line_breaks_and_tabs()
    {
        var value = new Dictionary<string, object> { ["a"] = new[] { 1, 2 } };
        Assert.Equal("{\n\t\"a\": \n\t[\n\t\t1,\n\t\t2\n\t]\n}", JSON.Serialise(value, true));
        Assert.Equal(("\n[\n\n]", "{\n\n}"), (JSON.Serialise(Array.Empty<int>(), true), JSON.Serialise(new Dictionary<int, int>(), true)));
        Assert.Equal("\"cut \"", JSON.Serialise("cut \ud83d"));
        Assert.Throws<ArgumentException>(() => JSON.Serialise("\ud83d half"));
        Assert.Equal("{\"1\":2}", JSON.Serialise(new Dictionary<int, int> { [1] = 2 }));
    }

    /// <summary>The expected text is the result of parsing and writing again.</summary>
    [Theory]
    [InlineData("""{"a": 1, "a": 1.0} and more""", """{"a":1}""")]
    [InlineData("""{"a": 1.5E3,, "b": -2}""", """{"a":1500,"b":-2}""")]
    [InlineData("[1,,2 3,]", "[1,2,3]")]
    [InlineData("""{"a": 1e3}""", "null")]
    [InlineData("""{"a": tru, "b": 1}""", """{"a":null,"b":1}""")]
    [InlineData("[tru]", "null")]
    [InlineData("""["a\q\u00E9\/"]""", """["a\u00e9/"]""")]
    [InlineData("""["open""", "null")]
    [InlineData("""{"a" 1}""", "null")]
    [InlineData("{1: 2}", "null")]
    [InlineData("[-x, -., -.5]", "[null,null,-0.5]")]
    [InlineData("[99999999999999999999]", "[9223372036854775807]")]
    [InlineData("\ufeff{}", "null")]
    [InlineData("", "null")]
    public void Text_from_other_programs_is_read_as_far_as_it_is_valid(string text, string expected) =>
        Assert.Equal(expected, JSON.Serialise(JSON.Deserialise(text)));

    [Fact]
    public void Invalid_bytes_and_endless_nesting_are_handled()
    {
        Assert.Equal("A\u00bf", JSON.Deserialise([(byte)'"', (byte)'A', 0xBF, (byte)'"']));
        Assert.Null(JSON.Deserialise([(byte)'[', 0xFF]));
        Assert.Equal("", JSON.Deserialise([(byte)'"', 0xF0, 0x9F]));
        Assert.Null(JSON.Deserialise(new string('[', 100_000)));
        Assert.Throws<FormatException>(() => JSON.Deserialise("\"\\u12\""));
    }
}
