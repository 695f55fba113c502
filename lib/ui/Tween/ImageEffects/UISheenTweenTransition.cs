namespace Quorvik.UI.ImageEffects;

/// <summary>Animates "Sheen Value". This game doesn't use it.</summary>
public sealed class UISheenTweenTransition(float duration, UISheen? target = null) : ATweenTransition<UISheen>(duration, target)
{
    private protected override object? Access(UISheen target, string name) =>
        name == "Sheen Value" ? new TweenAccess<float>(() => target.SheenValue, value => target.SheenValue = value) : null;
}
