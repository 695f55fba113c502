namespace Quorvik.UI;

/// <summary>Fades canvas groups without an animator.</summary>
public static class Fades
{
    /// <summary>Starts from the current alpha.</summary>
    public static Tween DoFade(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(() => group.Alpha, value => group.Alpha = value, alpha, seconds).OwnedBy(group);

    /// <summary>Sets the alpha at once and stops a running fade.</summary>
    public static void ResetFade(this CanvasGroup group, float alpha)
    {
        Tween.StopAll(group);
        group.Alpha = alpha;
    }
}
