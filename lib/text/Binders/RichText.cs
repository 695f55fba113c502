namespace Quorvik.UI;

/// <summary>A text whose markup is meant. As a parameter of a binder a plain string would appear as it is, tags and all.</summary>
public readonly record struct RichText(string Text)
{
    public override string ToString() => Text;
}
