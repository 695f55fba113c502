using Quorvik.Core;
using Game;
using Quorvik.CrossPromo;
using Quorvik.Platform;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The main hub: shows the player's avatar and horse in the yard, with buttons to all parts of the game.</summary>
sealed partial class MainHubScreen : HxWindow
{
    /// <summary>The first frames take longest, so they are drawn while the loading screen still covers them.</summary>
    const int PicturesUnderCover = 2;
    /// <summary>Seconds after which the screen opens even if the horse isn't ready.</summary>
    const double LongestDressing = 10;

    /// <summary>After a ride, the player sees the horse for these seconds before a window opens by itself.</summary>
    const float HorseFirst = 3;
    /// <summary>No window opens until the player has pressed and moved nothing for these seconds, because a press may follow.</summary>
    const float HandsStill = 1;

    static readonly Listeners<Action> s_entered = new();
    static bool s_bootTweenAnimatorPlayed;
    /// <summary>True from the start of the game, of a ride or of a race until the player is in the hub.</summary>
    static bool s_isArrivalDue;
    /// <summary>The parts that the last return from a ride has added to the yard. They show their names until the next ride.</summary>
    static YardParts s_newParts;

    readonly HashSet<string> m_ctaImpressionsFired = [];
    /// <summary>
    /// Whether a window has just opened by itself. When it closes, the player is home, and further ones wait until the player returns from
    /// somewhere else.
    /// </summary>
    bool m_isShowingNews;
    IDisposable? m_scenery;
    /// <summary>Describe the displayed horse and avatar; empty before they are shown for the first time.</summary>
    string m_shownHorse = "", m_shownAvatar = "";

    /// <summary>Raised when the player enters the hub, or returns to it from a screen above it.</summary>
    public static event Action? OnMainHubEnter { add => s_entered.Add(value); remove => s_entered.Remove(value); }

    /// <summary>Null while the hub is closed.</summary>
    public static MainHubScreen? Instance => Single<MainHubScreen>.Instance;

    /// <summary>Only active while the screen is open.</summary>
    public required SceneObject Yard { get; init; }
    public required SceneObject HorseAndAvatar { get; init; }
    public required WaitingHorse Waiting { get; init; }
    public required HorseModelComposite HorseComposite { get; init; }
    public required AvatarModelComposite AvatarComposite { get; init; }
    public required HorseModelComposite NamePlate { get; init; }
    /// <summary>Starts a new ride.</summary>
    public required SceneObject RideOut { get; init; }
    public required SceneObject ContinueRidingButton { get; init; }
    public required MainHubMissionUI MissionUI { get; init; }
    /// <summary>The buttons that the yard shows later than the others.</summary>
    public required IReadOnlyList<(YardParts Part, SceneObject Button)> LaterButtons { get; init; }
    public required BadgeLimit Badges { get; init; }
    public required MainHubUpsellsScrollGrid UpsellsScrollGrid { get; init; }
    public required MainHubTradingButtonUI TradingHubButtonUI { get; init; }
    /// <summary>Blocks all buttons while it is active.</summary>
    public required SceneObject InputShield { get; init; }
    /// <summary>Shown once, at the first visit after the start.</summary>
    public required SceneObject BootTweenAnimatorsParent { get; init; }

    /// <summary>True while the greeting of the first visit is visible, or the first letter or popup is still to come.</summary>
    public bool IsGreeting => BootTweenAnimatorsParent.Active || InputShield.Active;

    /// <summary>True after a ride until the first window may have opened by itself.</summary>
    public bool IsNewsComing { get; private set; }

    /// <summary>How long input is blocked at the first visit, in seconds.</summary>
    public float BootIntroBlockingLength { get; init; } = 2.2f;
    /// <summary>Additional seconds before a letter opens, so that the horse can look up first.</summary>
    public float BeforeLetter { get; init; } = 1.6f;

    /// <summary>Runs the action only once per name while the hub is open.</summary>
    public void SendCTAImpression(string ctaName, Action analyticsInvocation)
    {
        if (m_ctaImpressionsFired.Add(ctaName)) analyticsInvocation();
    }

    /// <summary>
    /// Called at the start of the game and when the player rides: the next visit to the hub is an arrival. Returning from other screens isn't.
    /// </summary>
    public static void ExpectArrival() => s_isArrivalDue = true;

    /// <summary>The yard doesn't mark as new what the player got in the first hour and on the ride with which it ends.</summary>
    public static void CountNewItemsAsSeen()
    {
        InventoryBadgeController.CountAllAsSeen();
        Inventory.Instance.SetHasNewUnseenCosmetics(false);
    }

    public static void ContinueRidingOnClick() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);

    protected override void OnCreate() => Single<MainHubScreen>.Set(this);

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        var lessons = HxTutorialManager.Instance;
        WhileShown(() => lessons.OnFTUECompleted += OpenYard, () => lessons.OnFTUECompleted -= OpenYard);
        m_scenery = Clock.MoveScenery();
        ShowHorseAndAvatar();
        Yard.Active = true;
        // Painting the coat and joining the clothes may take some time.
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
        // The textures are on the graphics card now, so the memory for loading them can be freed.
        Memory.Clean();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        // On the first visit after the first hour, the player can look around: pending actions wait for the next arrival.
        bool isFirstFreeVisit = GameState.Instance.Diary.IsFirstFreeVisitDue;
        if (isFirstFreeVisit) CountNewItemsAsSeen();
        else if (s_isArrivalDue && !HxDeepLinkManager.Instance.IsDeepLinking) AddParts();
        MenuFrameState = AroundHub;
        foreach (var (part, counter) in s_laterCounters)
            if (!Shows(part)) MenuFrameState &= ~counter;
        await base.OnGainFocus(context);
        foreach (var (part, counter) in s_laterCounters) MenuFrameOverlay.Instance?.ShowName(counter, s_newParts.HasFlag(part));
        bool isBackFromNews = m_isShowingNews;
        m_isShowingNews = false;
        s_entered.All?.Invoke();
        InputShield.Active = false;
        ShowLessonButton(0);
        if (HxDeepLinkManager.Instance.IsDeepLinking)
        {
            // The hub is passed on the way to another screen, or the link leads to the hub itself. No actions start here then.
            s_bootTweenAnimatorPlayed = true;
            RefreshUI();
            return;
        }
        bool isArrival = s_isArrivalDue;
        s_isArrivalDue = false;
        RaceOrigin.Remember(isRide: false);
        // Returning to the hub cancels an accepted challenge.
        NPCChallengerManager.Instance.ClearCurrentChallenger();
        GameState.Instance.Diary.IsFirstFreeVisitDue = false;
        RefreshUI();
        bool isGreeting = !s_bootTweenAnimatorPlayed;
        if (isGreeting) BootTweenAnimation(isFirstFreeVisit).Forget();
        if (HxTutorialManager.Instance.IsFTUEComplete())
        {
            CrossPromo.Instance.Resume();
            CrossPromo.Instance.ShowCrossPromo();
        }
        if (isGreeting || isFirstFreeVisit || isBackFromNews) return;
        if (isArrival && HxTutorialManager.Instance.IsFTUEComplete()) ShowNewsAfterHorse().Forget();
        else ShowNews(isArrival: false);
    }

    /// <summary>Cross promotion is only shown while the hub has the focus, and reminders only until the player opens something.</summary>
    protected override Task OnLostFocus(FlowContext context)
    {
        IsNewsComing = false;
        if (CrossPromo.Exists) CrossPromo.Instance.Pause();
        NotificationTray.DismissSeen();
        return base.OnLostFocus(context);
    }

    protected override Task OnHide(FlowContext context)
    {
        Yard.Active = false;
        m_scenery?.Dispose();
        return base.OnHide(context);
    }

    static bool Shows(YardParts part) =>
        YardGrowth.Shows(part, GameState.Instance.Diary.YardPartsToCome, PlayerXPManager.Instance.GetPlayerLevel());

    static void AddParts()
    {
        var diary = GameState.Instance.Diary;
        s_newParts = YardGrowth.Next(diary.YardPartsToCome, PlayerXPManager.Instance.GetPlayerLevel());
        diary.YardPartsToCome &= ~s_newParts;
    }

    static bool IsRideWaiting => GameManager.IsBefriendingMode();

    void RefreshUI()
    {
        ShowHorseAndAvatar();
        MissionUI.RefreshUI();
        foreach (var (part, button) in LaterButtons)
        {
            button.Active = Shows(part);
            button.Get<NameBeside>()?.Show(s_newParts.HasFlag(part));
        }
        // New players aren't asked to look at everything at once. The ledger is in the menu frame and may have a badge, too.
        Badges.Most = GameState.Instance.Diary.YardPartsToCome == YardParts.None ? int.MaxValue
            : Shows(YardParts.Ledger) ? BadgesForNewPlayers - 1 : BadgesForNewPlayers;
        UpsellsScrollGrid.Init();
        RideOut.Active = !IsRideWaiting;
        ContinueRidingButton.Active = IsRideWaiting;
    }

    void ShowNews(bool isArrival) =>
        m_isShowingNews = MainHubPendingActionsManager.Instance.ProcessPendingActionsOnMainHubEntry(isArrival);

    /// <summary>
    /// If the player opens something or is asked something meanwhile, the news waits until after the next ride. After a ride with news,
    /// the next one brings none. No window interrupts the player who strokes the horse.
    /// </summary>
    async Task ShowNewsAfterHorse()
    {
        var hub = MainHubPendingActionsManager.Instance;
        bool isFree = hub.IsNextReturnFree;
        hub.IsNextReturnFree = false;
        IsNewsComing = true;
        for (float seen = 0, still = 0; seen < HorseFirst || still < HandsStill;)
        {
            await Loop.NextFrame(DestroyToken);
            if (!IsNewsComing) return;
            // The loading screen still covers the yard, or another screen is about to open.
            if (FlowManager.Instance.IsTransitioning) continue;
            seen += Clock.RealDelta;
            still = Input.AnyUse || Pointer.Count > 0 || Waiting.IsPetted ? 0 : still + Clock.RealDelta;
        }
        if (Focused == this && !GenericMessagePopup.Instance.PopupIsBusy) ShowNews(isArrival: !isFree);
        IsNewsComing = false;
    }

    void ShowHorseAndAvatar()
    {
        // The player may not have a horse yet.
        var horses = PlayerHorseManager.HorseCollection;
        var horse = horses.GetHorse(horses.CurrentRidingHorseID);
        HorseAndAvatar.Active = NamePlate.Owner.Active = horse != null;
        if (horse == null) return;
        NamePlate.Show(horse);
        var avatar = GameState.Instance.PlayerAvatar;
        // Only shown again when the look has changed, because dressing takes time.
        var (horseKey, avatarKey) = (LookKey.Of(horse), $"avatar|{LookKey.Of(avatar.EquippedCosmetics)}");
        if (m_shownHorse != horseKey) HorseComposite.Show(horse);
        if (m_shownAvatar != avatarKey) AvatarComposite.Show(avatar);
        (m_shownHorse, m_shownAvatar) = (horseKey, avatarKey);
    }

    /// <summary>At the first visit, input is blocked for a moment, and nothing else is shown.</summary>
    async Task BootTweenAnimation(bool isFirstFreeVisit)
    {
        s_bootTweenAnimatorPlayed = true;
        using var silence = new DisableInputActionMapsScope();
        BootTweenAnimatorsParent.Active = true;
        InputShield.Active = true;
        try
        {
            float wait = BootIntroBlockingLength + (DiaryManager.IsLetterDue ? BeforeLetter : 0);
            await Loop.Delay(wait, TimeKind.Real, DestroyToken);
            // The player or a link may have opened another screen meanwhile.
            if (!isFirstFreeVisit && Focused == this && !FlowManager.Instance.IsTransitioning)
                ShowNews(isArrival: true);
            await Loop.NextFrame(DestroyToken);
        }
        finally { if (this) InputShield.Active = false; }
    }

    [AtStart]
    static void Reset()
    {
        s_entered.Clear();
        LessonButton = "";
        s_bootTweenAnimatorPlayed = s_isArrivalDue = false;
        s_newParts = YardParts.None;
    }
}
