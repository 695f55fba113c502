using Quorvik.UI;

/// <summary>The button over one stranger.</summary>
sealed class NPCChallengerInteractableUI : Component
{
    NPCChallenger? m_npcChallenger;

    public static Box Build(out NPCChallengerInteractableUI button)
    {
        button = new();
        var talk = Ui.Button(Words.Of("gameplay.interact.talk"), button.OnButtonPressed, "Talk", "chat", ButtonLook.Plate);
        // Arrow keys and sticks ride.
        talk.Get<HxButton>()!.ForPointersOnly = true;
        return new("Stranger", Pin.At(Align.Centre, 0, 0))
        {
            new SizeFitter(), new Row { Spacing = Gap.Hair, Alignment = Align.Centre }, button, talk, KeyHint.Build(HxInputAction.Interact),
            new TweenAnimator
            {
                AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn(), IgnoreTimeScale = false,
            },
        };
    }

    public void RefreshTransform(NPCChallenger challenger, Vector2 localPoint)
    {
        m_npcChallenger = challenger;
        ((RectTransform)Transform).AnchoredPosition = localPoint;
    }

    public void OnButtonPressed()
    {
        if (m_npcChallenger) m_npcChallenger.Interact();
    }
}
