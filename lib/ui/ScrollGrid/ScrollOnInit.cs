namespace Quorvik.UI;

/// <summary>A jump or a run to an item or a group, that may have to wait until there are cells.</summary>
sealed record ScrollOnInit(Func<float> Target, float Duration = 0, Ease Ease = Ease.OutCubic,
    Func<float>? Start = null, Side? Direction = null)
{
    public float To => Target();
    public float? From => Start?.Invoke();
}
