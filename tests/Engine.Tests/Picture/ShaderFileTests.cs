namespace Engine.Tests;

public sealed class ShaderFileTests
{
    [Theory]
    [InlineData("")]
    [InlineData("// The skin; its alpha is wetness.")]
    [InlineData("// { not code }")]
    public void Comments_behind_declarations_may_contain_any_character(string comment)
    {
        var file = new ShaderFile("Skin.glsl", $"""
            shader "Test/Skin" lit {comment}
            property float _Wet = 0.5 {comment}
            void shade(in Vertex v, inout Surface s) {"{ s.Roughness = _Wet; }"}
            """);
        Assert.Equal("Test/Skin", file.Name);
        Assert.Equal("_Wet", $"{Assert.Single(file.Properties).Name}");
        Assert.False(file.Mentions("property"));
    }
}
