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

    [Theory]
    [InlineData("void shade(in Vertex v)", true)]
    [InlineData("void  shade\n  (in Vertex v)", true)]
    [InlineData("float shade(float x)", false)]
    [InlineData("void shader(float x)", false)]
    [InlineData("void unshade(float x)", false)]
    [InlineData("avoid shade(1)", false)]
    [InlineData("void main() { shade(1); }", false)]
    public void Only_a_function_without_a_result_and_with_the_whole_name_counts_as_defined(string code, bool isDefined) =>
        Assert.Equal(isDefined, new ShaderFile("Test.glsl", $"shader \"Test\" lit\n{code}").Defines("shade"));
}
