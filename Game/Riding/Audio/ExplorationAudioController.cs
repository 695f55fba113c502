/// <summary>The sound of free rides.</summary>
sealed class ExplorationAudioController : AAudioController
{
    public Func<int>? NearbyHorses { get; set; }

    public override void OnLevelFinishedLoading()
    {
        base.OnLevelFinishedLoading();
        AFFrameUI.OnPhotoSatisfiedStateChanged -= OnPhotoSatisfiedStateChanged;
        AFFrameUI.OnPhotoSatisfiedStateChanged += OnPhotoSatisfiedStateChanged;
        NPCChallenger.OnSpeechBubbleShown -= OnSpeechBubbleShown;
        NPCChallenger.OnSpeechBubbleShown += OnSpeechBubbleShown;
    }

    public override void Cleanup()
    {
        AFFrameUI.OnPhotoSatisfiedStateChanged -= OnPhotoSatisfiedStateChanged;
        NPCChallenger.OnSpeechBubbleShown -= OnSpeechBubbleShown;
        base.Cleanup();
    }

    public void OnPhotoSatisfiedStateChanged(bool isFramed)
    {
        if (isFramed) Audio.Once(GameSounds.Find(GameSounds.TargetInFocus));
    }

    public void OnSpeechBubbleShown() => Audio.Once(GameSounds.Find(GameSounds.ChallengerPopup));
    public override int GetNearbyHorseCount() => NearbyHorses?.Invoke() ?? 0;
}
