using Quorvik.UI;

/// <summary>Animations for appearing, idling and disappearing. A click plays them again.</summary>
static class GalleryMoves
{
    public static IEnumerable<Box> All() =>
    [
        ReplayCard(new() { EntrySequence = Moves.FadeIn(), ExitSequence = Moves.FadeOut() }),
        ReplayCard(new() { EntrySequence = Moves.PopIn(), ExitSequence = Moves.PopOut() }),
        ReplayCard(new() { EntrySequence = Moves.SlideIn(Side.Left), ExitSequence = Moves.SlideOut(Side.Left) }),
        ReplayCard(new() { AfterEntrySequence = Moves.Pulse(), Looping = true, LoopType = LoopKind.Yoyo }),
        ReplayCard(new() { AfterEntrySequence = Moves.Sway(), Looping = true, LoopType = LoopKind.Yoyo }),
        ReplayCard(new()
        {
            EntrySequence = new(
                [new CanvasGroupTweenTransition(0.2f) { { "Opacity", 0f, 1f } }],
                [new TweenDelay(0.2f),
                 new RectTransformTweenTransition(0.4f) { { "Slide", new Vector2(0.5f, 0), Vector2.Zero, Ease.OutBounce } }]),
        }),
    ];

    static Box ReplayCard(TweenAnimator animator,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(animator))] string code = "")
    {
        var card = new Box("Card", Pin.At(Align.Centre, 300, 90)) { Skin.Surface("card"), Ui.Text("Willow"), animator };
        card.Add(new Button { Clicked = () => Play(animator).Forget() });
        return Entry.Of(card, 110, $"TweenAnimator animator = {code}");
    }

    static async Task Play(TweenAnimator animator)
    {
        await animator.ExitAndWait();
        await Loop.Delay(0.2, TimeKind.Real);
        animator.Play();
    }
}
