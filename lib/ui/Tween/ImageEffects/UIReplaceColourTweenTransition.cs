namespace Quorvik.UI.ImageEffects;

/// <summary>Animates "Replace Colour". This game doesn't use it.</summary>
public sealed class UIReplaceColourTweenTransition(float duration, UIReplaceColour? target = null)
    : ATweenTransition<UIReplaceColour>(duration, target)
{
    private protected override object? Access(UIReplaceColour target, string name) =>
        name == "Replace Colour" ? new TweenAccess<Colour>(() => target.ReplaceColour, value => target.ReplaceColour = value) : null;
}
