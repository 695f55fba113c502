using static HorseCareMinigameFavouritePat;

/// <summary>Lets the horse react to how close the hand is to its favourite spot.</summary>
sealed class FavouritePatFeedbackHandler : Component
{
    static readonly NameId s_scritchesCold = "Scritches_Cold", s_scritchesWarm = "Scritches_Warm", s_scritchesHot = "Scritches_Hot",
        s_scritchesSweetSpot = "Scritches_SweetSpot", s_scritchesLeftRight = "Scritches_Left_Right", s_scritchesHold = "Scritches_Hold",
        s_sweetSpotStop = "Scritches_SweetSpotStop";
    const string Head = "Head_Additive";
    /// <summary>How far the eyelids close while the right spot is scratched.</summary>
    const float HalfShut = 0.62f;

    PatProximityState m_currentPatProximityState;

    public required HorseCareMinigameFavouritePat Minigame { get; init; }
    public required Horse3DInstanceUI Horse3DInstance { get; init; }

    Animator? Animator => Horse3DInstance.Animator;
    HorseBlink? Eyes => Horse3DInstance.Figure.Owner.Get<HorseBlink>();

    protected override void OnEnable()
    {
        Minigame.OnPatProximityStateChanged += OnStateChanged;
        Minigame.OnMiniGameStart += OnStart_;
        Minigame.OnMiniGameEnded += OnEnded;
        FavouritePatItchVFX.OnVFXAtSweetSpot += OnVFXAtSweetSpot;
    }

    protected override void OnDisable()
    {
        Minigame.OnPatProximityStateChanged -= OnStateChanged;
        Minigame.OnMiniGameStart -= OnStart_;
        Minigame.OnMiniGameEnded -= OnEnded;
        FavouritePatItchVFX.OnVFXAtSweetSpot -= OnVFXAtSweetSpot;
        if (Animator) LetGo();
    }

    void OnStart_()
    {
        m_currentPatProximityState = PatProximityState.None;
        Animator?.Weigh(Head, 0);
        Animator?.SetValue(s_scritchesLeftRight, Minigame.CurrentPatSide);
    }

    void OnEnded()
    {
        Animator?.Weigh(Head, 1);
        LetGo();
    }

    void OnVFXAtSweetSpot(bool isThere) => OnStateChanged(m_currentPatProximityState);

    void OnStateChanged(PatProximityState state)
    {
        m_currentPatProximityState = state;
        if (Animator is not { } animator) return;
        bool isAtSpot = state == PatProximityState.SweetSpot, isSweet = isAtSpot && Minigame.ScratchingSweetSpot;
        animator.SetValue(s_scritchesHold, state >= PatProximityState.Warm);
        animator.SetValue(s_sweetSpotStop, state <= PatProximityState.Cold && Minigame.CanScratchSweetSpot && Minigame.Progress < 1);
        // Keeps the last pose when the game is over.
        bool isCold = state == PatProximityState.Cold && !Minigame.CanScratchSweetSpot;
        if (Minigame.IsRunning) animator.SetValue(s_scritchesLeftRight, isCold ? Minigame.SeenSide : Minigame.CurrentPatSide);
        animator.SetValue(s_scritchesCold, isCold);
        animator.SetValue(s_scritchesSweetSpot, isSweet);
        animator.SetValue(s_scritchesHot, state == PatProximityState.Hot || isAtSpot && !isSweet);
        animator.SetValue(s_scritchesWarm, state == PatProximityState.Warm);
        Eyes?.Lids = isSweet ? HalfShut : state == PatProximityState.Hot ? HalfShut / 3 : 0;
    }

    void LetGo()
    {
        foreach (var flag in (ReadOnlySpan<NameId>)[s_scritchesCold, s_scritchesWarm, s_scritchesHot, s_scritchesSweetSpot, s_scritchesHold,
            s_sweetSpotStop])
            Animator!.SetValue(flag, false);
        Eyes?.Lids = 0;
    }
}
