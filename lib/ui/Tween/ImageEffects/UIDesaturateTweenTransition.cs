namespace Quorvik.UI.ImageEffects;

/// <summary>Animates "Desaturate". This game doesn't use it.</summary>
public sealed class UIDesaturateTweenTransition(float duration, UIDesaturate? target = null)
    : ATweenTransition<UIDesaturate>(duration, target)
{
    private protected override object? Access(UIDesaturate target, string name) =>
        name == "Desaturate" ? new TweenAccess<float>(() => target.Desaturate, value => target.Desaturate = value) : null;
}
