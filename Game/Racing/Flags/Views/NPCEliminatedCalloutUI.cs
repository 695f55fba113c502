using Quorvik.UI;

/// <summary>Shows for a moment which rider was eliminated.</summary>
sealed class NPCEliminatedCalloutUI : Component
{
    const float Size = 92, Seconds = 3;

    Routine? m_routine;

    public required AvatarPortraitUI AvatarComposite { get; init; }
    public required Box Silloutte { get; init; }

    public static Box Build(out NPCEliminatedCalloutUI callout)
    {
        var face = RiderPortrait.Build(Size, out var picture, out var figure);
        callout = new() { AvatarComposite = picture, Silloutte = figure };
        return new("Out", active: false)
        {
            callout, Skin.Surface("plate"),
            new Row { Padding = new(Gap.Tight, Gap.Tight, Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.SlideIn(Side.Left) },
            face, Ui.Label(Words.Of("flags.hud.rival_out"), colour: Palette.Cream),
        };
    }

    public void Show(AvatarModel? avatar)
    {
        RiderPortrait.Show(avatar, AvatarComposite, Silloutte);
        m_routine?.Stop();
        m_routine = Run(stop => RaceHud.ShowFor(Owner, Seconds, TimeKind.Game, stop));
    }
}
