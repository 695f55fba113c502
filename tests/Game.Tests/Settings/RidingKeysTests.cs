public class RidingKeysTests
{
    [Theory]
    [InlineData("key/W", "key/E")]
    [InlineData("key/E", "key/W")]
    [InlineData("key/A:key/D", "key/A:key/D")]
    [InlineData("mouse/right:virtual/none:key/W:key/D", "mouse/right:virtual/none:key/E:key/D")]
    [InlineData("key/Control+key/E", "key/Control+key/W")]
    public void Two_actions_swap_their_keys(string before, string after) =>
        Assert.Equal(after, RidingKeys.Swapped(before, "key/W", "key/E"));
}
