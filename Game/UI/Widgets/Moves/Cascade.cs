using Quorvik.UI;

/// <summary>Fades in cards one after the other when a screen opens. They can be pressed before the animation ends.</summary>
static class Cascade
{
    /// <summary>
    /// Adds the animation to the template of a cell. All lists built by ScrollLists play it for the cells that are visible when they open.
    /// </summary>
    public static SceneObject Cell(SceneObject cell)
    {
        cell.Add(new TweenAnimator { Enabled = false, EntrySequence = Moves.FadeIn(Pace.PanelIn) });
        return cell;
    }

    /// <summary>Adds the animation to fixed cards of a screen.</summary>
    public static void Add(SceneObject screen, params IReadOnlyList<SceneObject> cards)
    {
        var animators = new TweenAnimator[cards.Count];
        for (int i = 0; i < cards.Count; i++)
            cards[i].Add(animators[i] = new()
            {
                AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.FadeIn(Pace.PanelIn),
            });
        // Started by the screen, as the cards are enabled after it.
        screen.Add(new TweenAnimatorSequenceHandler(animators) { InitialDelay = Pace.Cascade, DelayBetweenTweens = Pace.Cascade });
    }
}
