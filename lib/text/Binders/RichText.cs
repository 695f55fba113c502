namespace Quorvik.UI;

/// <summary>A text whose markup is meant. As a parameter of a binder a plain string would appear as it is, tags and all.</summary>
/// <param name="Number">What it tells, for texts that choose a word by it: "{0} {0:horse|horses}".</param>
public readonly record struct RichText(string Text, long Number = 0)
{
    public override string ToString() => Text;
}
