namespace Quorvik.UI;

/// <summary>For groups that come and go without an animator.</summary>
public static class Fades
{
    /// <summary>From what can be seen of it now.</summary>
    public static Tween DoFade(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(() => group.Alpha, value => group.Alpha = value, alpha, seconds).OwnedBy(group);

    /// <summary>At once; a fade that was under way ends.</summary>
    public static void ResetFade(this CanvasGroup group, float alpha)
    {
        Tween.StopAll(group);
        group.Alpha = alpha;
    }
}
