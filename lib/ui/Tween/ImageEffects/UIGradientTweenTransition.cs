namespace Quorvik.UI.ImageEffects;

/// <summary>Animates "Angle", "Start Colour" and "End Colour". This game doesn't use it.</summary>
public sealed class UIGradientTweenTransition(float duration, UIGradient? target = null) : ATweenTransition<UIGradient>(duration, target)
{
    private protected override object? Access(UIGradient target, string name) => name switch
    {
        "Angle" => new TweenAccess<float>(() => target.Angle, value => target.Angle = value),
        "Start Colour" => new TweenAccess<Colour>(() => target.StartColour, value => target.StartColour = value),
        "End Colour" => new TweenAccess<Colour>(() => target.EndColour, value => target.EndColour = value),
        _ => null,
    };
}
