public class StartOptionsTests
{
    [Theory]
    [InlineData("--size 1600x900 --headless", "")]
    [InlineData("hx://anything", "")]
    [InlineData("--size big", "Not understood: --size big")]
    [InlineData("--scene", "--scene needs a value.")]
    [InlineData("--drive no-such-file", "Not understood: --drive no-such-file")]
    [InlineData("--save  --headless", "Not understood: --save")]
    [InlineData("--fly", "Not understood: --fly")]
    [InlineData("--save here --date 9999-12-31", "Not understood: --date 9999-12-31")]
    public void Invalid_options_get_a_clear_answer(string arguments, string expected)
    {
        bool understood = StartOptions.TryRead(arguments.Split(' '), out _, out string problem);
        Assert.Equal(expected == "", understood);
        Assert.StartsWith(expected, problem);
    }
}
