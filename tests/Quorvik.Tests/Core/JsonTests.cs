using Quorvik.Core;

public class JsonTests
{
    [Fact]
    public void Values_come_back_as_they_were()
    {
        var value = new Dictionary<string, object?>
        {
            ["whole"] = 42L, ["part"] = 0.1, ["text"] = "é \"\t/😀", ["yes"] = true, ["none"] = null,
            ["list"] = new List<object?> { 1L, new List<object?>() },
        };
        foreach (bool raw in (bool[])[true, false])
            Assert.Equal(value, JSON.Deserialise(JSON.SerialiseToUtf8(value, false, raw)));
        Assert.DoesNotContain(JSON.SerialiseToUtf8(value), one => one > 126);
        Assert.Equal("""{"1":"Friday","2":null,"3":0.1,"4":1E-5}""",
            JSON.Serialise(new Dictionary<int, object> { [1] = DayOfWeek.Friday, [2] = double.NaN, [3] = 0.1f, [4] = 0.00001 }));
    }

    [Theory]
    [InlineData("1e5 and more", 100000.0)]
    [InlineData("[1,2,]", new[] { 1L, 2L })]
    [InlineData("", null)]
    [InlineData("{\"a\":", null)]
    [InlineData("nonsense", null)]
    public void What_others_write_is_read_as_far_as_it_makes_sense(string text, object? expected) =>
        Assert.Equal(expected, JSON.Deserialise(text) is List<object?> list ? list.Cast<long>().ToArray() : JSON.Deserialise(text));

    [Fact]
    public void Too_deep_nesting_is_refused() => Assert.Null(JSON.Deserialise(new string('[', 100_000)));
}
