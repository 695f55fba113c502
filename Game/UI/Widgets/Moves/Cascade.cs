using Quorvik.UI;

/// <summary>Cards come in one after the other when their screen opens. They can be pressed before they are all there.</summary>
static class Cascade
{
    /// <summary>For the template of a cell; every list of ScrollLists plays those that can be seen when it opens.</summary>
    public static SceneObject Cell(SceneObject cell)
    {
        cell.Add(new TweenAnimator { Enabled = false, EntrySequence = Moves.FadeIn(Pace.PanelIn) });
        return cell;
    }

    /// <summary>For a screen whose cards are always the same.</summary>
    public static void Add(SceneObject screen, params IReadOnlyList<SceneObject> cards)
    {
        var animators = new TweenAnimator[cards.Count];
        for (int i = 0; i < cards.Count; i++)
            cards[i].Add(animators[i] = new()
            {
                AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.FadeIn(Pace.PanelIn),
            });
        // The cards are switched on after their screen.
        screen.Add(new TweenAnimatorSequenceHandler(animators) { InitialDelay = Pace.Cascade, DelayBetweenTweens = Pace.Cascade });
    }
}
