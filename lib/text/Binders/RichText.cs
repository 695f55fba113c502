namespace Quorvik.UI;

/// <summary>A text whose markup is meant: given to a binder as a parameter, it is not shown letter by letter as plain strings are.</summary>
public readonly record struct RichText(string Text)
{
    public override string ToString() => Text;
}
