using Quorvik.Core;
using Game;
using Quorvik.CrossPromo;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Home: the player beside her horse in the yard, and a door to every part of the game.</summary>
sealed partial class MainHubScreen : HxWindow
{
    /// <summary>The first pictures take longest; the loading screen still covers them.</summary>
    const int PicturesUnderCover = 2;
    /// <summary>Seconds after which the yard is shown without the horse.</summary>
    const double LongestDressing = 10;

    static readonly Listeners<Action> s_entered = new();
    static bool s_bootTweenAnimatorPlayed, s_wasLearning;

    readonly HashSet<string> m_ctaImpressionsFired = [];
    IDisposable? m_scenery;
    /// <summary>Who stands in the yard, and in what; empty before anybody does.</summary>
    string m_shownHorse = "", m_shownAvatar = "";

    /// <summary>The player has come home, also from a screen that lay above.</summary>
    public static event Action? OnMainHubEnter { add => s_entered.Add(value); remove => s_entered.Remove(value); }

    /// <summary>Null while the hub is closed.</summary>
    public static MainHubScreen? Instance => Single<MainHubScreen>.Instance;

    /// <summary>The yard stands still and unseen until the screen opens.</summary>
    public required SceneObject Yard { get; init; }
    public required SceneObject HorseAndAvatar { get; init; }
    public required HorseModelComposite HorseComposite { get; init; }
    public required AvatarModelComposite AvatarComposite { get; init; }
    public required HorseModelComposite NamePlate { get; init; }
    /// <summary>Leads into a new ride.</summary>
    public required SceneObject RideOut { get; init; }
    public required SceneObject ContinueRidingButton { get; init; }
    public required MainHubMissionUI MissionUI { get; init; }
    public required MainHubUpsellsScrollGrid UpsellsScrollGrid { get; init; }
    public required MainHubTradingButtonUI TradingHubButtonUI { get; init; }
    /// <summary>Keeps hands away from the screen.</summary>
    public required SceneObject InputShield { get; init; }
    /// <summary>What is seen once, at the first homecoming after the start.</summary>
    public required SceneObject BootTweenAnimatorsParent { get; init; }

    /// <summary>The words at the first homecoming are still there.</summary>
    public bool IsGreeting => BootTweenAnimatorsParent.Active;

    /// <summary>Seconds that the player watches the first homecoming.</summary>
    public float BootIntroBlockingLength { get; init; } = 2.2f;
    /// <summary>Seconds more before a letter covers the yard: the horse looks up first.</summary>
    public float BeforeLetter { get; init; } = 1.6f;

    /// <summary>Runs the action the first time that this name is given since the hub was opened.</summary>
    public void SendCTAImpression(string ctaName, Action analyticsInvocation)
    {
        if (m_ctaImpressionsFired.Add(ctaName)) analyticsInvocation();
    }

    public static void ContinueRidingOnClick() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);

    protected override void OnCreate() => Single<MainHubScreen>.Set(this);

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        m_scenery = Clock.MoveScenery();
        ShowHorseAndAvatar();
        Yard.Active = true;
        // A coat may still have to be painted, and clothes be joined.
        var (horse, rider) = (HorseAndAvatar.GetBelow<Horse3DInstance>()!, HorseAndAvatar.GetBelow<Avatar3DInstance>()!);
        double until = Clock.Now + LongestDressing;
        using (LevelLoadingManager.Instance.LeaveOutPictures())
        {
            var land = EnvironmentPagingManager.LoadUnderCover(DestroyToken);
            while (HorseAndAvatar.Active && !(horse.Initialised && rider.Initialised) && Clock.Now < until)
                await Loop.NextFrame(DestroyToken);
            await land;
        }
        for (int i = 0; i < PicturesUnderCover; i++) await Loop.NextFrame(DestroyToken);
        // Now that the land's pictures are on the graphics card, what they were read from can go.
        Memory.GiveBack();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        s_entered.All?.Invoke();
        InputShield.Active = false;
        TradingHubButtonUI.RefreshUI();
        if (HxDeepLinkManager.Instance.IsDeepLinking)
        {
            // The player is only passing through.
            if (m_shownAvatar.Length == 0) ShowHorseAndAvatar();
            s_bootTweenAnimatorPlayed = true;
            return;
        }
        // Who comes home has given up the stranger's race.
        NPCChallengerManager.Instance.ClearCurrentChallenger();
        bool hasBeenHome = s_bootTweenAnimatorPlayed;
        RefreshUI();
        if (HxTutorialManager.Instance.IsFTUEComplete())
        {
            CrossPromo.Instance.Resume();
            CrossPromo.Instance.ShowCrossPromo();
        }
        // After the last word of the first hour the day is the player's own.
        bool isLearning = !HxTutorialManager.Instance.IsFTUEComplete(), isSetFree = s_wasLearning && !isLearning;
        s_wasLearning = isLearning;
        if (hasBeenHome && !isSetFree) MainHubPendingActionsManager.Instance.ProcessPendingActionsOnMainHubEntry();
    }

    /// <summary>Word of other games waits until the player is home again.</summary>
    protected override Task OnLostFocus(FlowContext context)
    {
        if (CrossPromo.Exists) CrossPromo.Instance.Pause();
        return base.OnLostFocus(context);
    }

    protected override Task OnHide(FlowContext context)
    {
        Yard.Active = false;
        m_scenery?.Dispose();
        return base.OnHide(context);
    }

    static bool IsRideWaiting => GameManager.IsBefriendingMode();

    void RefreshUI()
    {
        ShowHorseAndAvatar();
        MissionUI.RefreshUI();
        // Nobody is sold anything in the first hour.
        UpsellsScrollGrid.Owner.Active = HxTutorialManager.Instance.IsFTUEComplete();
        if (UpsellsScrollGrid.Owner.Active) UpsellsScrollGrid.Init();
        RideOut.Active = !IsRideWaiting;
        ContinueRidingButton.Active = IsRideWaiting;
        if (!s_bootTweenAnimatorPlayed) BootTweenAnimation().Forget();
    }

    void ShowHorseAndAvatar()
    {
        // The yard also opens while there is none.
        var horses = PlayerHorseManager.HorseCollection;
        var horse = horses.GetHorse(horses.CurrentRidingHorseID);
        HorseAndAvatar.Active = NamePlate.Owner.Active = horse != null;
        if (horse == null) return;
        NamePlate.Show(horse);
        var avatar = GameState.Instance.PlayerAvatar;
        // Dressing somebody takes a while, and mostly nobody has changed.
        var (horseKey, avatarKey) = (LookKey.Of(horse), $"avatar|{LookKey.Of(avatar.EquippedCosmetics)}");
        if (m_shownHorse != horseKey) HorseComposite.Show(horse);
        if (m_shownAvatar != avatarKey) AvatarComposite.Show(avatar);
        (m_shownHorse, m_shownAvatar) = (horseKey, avatarKey);
    }

    /// <summary>The player looks around the yard before anything can be pressed, and before anything interrupts.</summary>
    async Task BootTweenAnimation()
    {
        s_bootTweenAnimatorPlayed = true;
        using var silence = new DisableInputActionMapsScope();
        BootTweenAnimatorsParent.Active = true;
        InputShield.Active = true;
        try
        {
            float wait = BootIntroBlockingLength + (DiaryManager.IsLetterDue ? BeforeLetter : 0);
            await Loop.Delay(wait, TimeKind.Real, DestroyToken);
            // A link, or the player herself, may be on the way to somewhere else.
            if (Focused == this && !FlowManager.Instance.IsTransitioning)
                MainHubPendingActionsManager.Instance.ProcessPendingActionsOnMainHubEntry();
            await Loop.NextFrame(DestroyToken);
        }
        finally { if (this) InputShield.Active = false; }
    }

    [AtStart]
    static void Reset()
    {
        s_entered.Clear();
        s_bootTweenAnimatorPlayed = s_wasLearning = false;
    }
}
