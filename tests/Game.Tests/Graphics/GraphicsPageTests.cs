public class GraphicsPageTests
{
    [Fact]
    public void Terrains_with_the_same_name_are_distinguished_by_their_position() => Assert.Equal(
        ["All", "Dale (x:-10, z:3", "Dale_2 (x:0, z:0", "UnnamedTerrain (x:0, z:0"],
        CheatTerrainSubMenu.TerrainLabels([("Dale", new(-10.9f, 0, 3.9f)), ("Dale", default), (" ", default)]));

    [Theory]
    [InlineData("0.02", 0.02f)]
    [InlineData("0,5", 0.5f)]
    [InlineData("", null)]
    [InlineData("-", null)]
    [InlineData("1e99", null)]
    public void A_number_field_only_accepts_numbers(string typed, float? told)
    {
        float? heard = null;
        CheatUi.ParseNumber(typed, value => heard = value);
        Assert.Equal(told, heard);
    }

    [Theory]
    [InlineData(350, 5, -15)]
    [InlineData(80, -30, 90)]
    [InlineData(280, 30, -90)]
    public void The_free_camera_never_turns_over(float now, float up, float then) => Assert.Equal(then, DebugFlyCamera.Pitch(now, up));
}
