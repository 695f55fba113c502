using Quorvik.UI;
using Quorvik.UI.Timers;

/// <summary>
/// A button for an activity with a horse in the stables: shows the bond XP that it gives, and when it is available again. Usage:
/// `BondCareInteractionButton.Build(BondingActivity.Brushing, "brush", StartBrushMiniGame, out var button)`, then `SetupButton(horse)`.
/// </summary>
sealed class BondCareInteractionButton : Component
{
    const string ACTIVITY_KEY = "bonding.activities.title_";
    const float Width = 200, Picture = 84;

    readonly HxButton m_button;
    readonly BondingActivity m_bondingActivity;
    readonly Box m_unavailableState, m_timerText, m_activityText, m_xpText, m_lock;
    readonly bool m_careActivityBondLocked;
    readonly CanvasGroup m_xp = new();
    BondXPSourceDef? m_source;
    PlayerHorseModel? m_horse;
    int m_xpToGain;

    BondCareInteractionButton(BondingActivity activity, Action clicked, bool isBondLocked)
    {
        (m_bondingActivity, m_careActivityBondLocked) = (activity, isBondLocked);
        m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = clicked };
        m_activityText = Ui.Label(Words.Of(""));
        m_xpText = Ui.Text(Words.Of("bonding.activities.xp", 0), TextSize.Small);
        m_xpText.Add(m_xp);
        m_timerText = Ui.Label("", colour: Palette.Cream);
        m_lock = new("Lock", Pin.At(Align.Centre, 36, 36)) { Skin.Picture(Skin.LineIcon("lock"), Palette.Cream) };
        m_unavailableState = new("Later", Pin.Along(Side.Bottom, 44), active: false)
        {
            new LayoutElement { LeaveOut = true }, Skin.Surface("plate"),
            new Row { Padding = new(Gap.Tight, 0), Spacing = Gap.Tight, Alignment = Align.Centre }, m_lock, m_timerText,
        };
    }

    public BondingActivity Activity => m_bondingActivity;
    public bool IsAvailable => m_button.Interactable;

    /// <param name="isBondLocked">The activity needs a certain bond level.</param>
    public static Box Build(BondingActivity activity, string icon, Action clicked, out BondCareInteractionButton button,
        bool isBondLocked = false)
    {
        button = new(activity, clicked, isBondLocked);
        return new($"{activity}")
        {
            new LayoutElement { Min = new(Width, -1) },
            new Column { Padding = Gap.Base, Spacing = Gap.Hair, Alignment = Align.Centre },
            button, button.m_button,
            Ui.Icon(icon, Picture), button.m_activityText, button.m_xpText, button.m_unavailableState,
        };
    }

    /// <summary>Shows the state for this horse. If the activity was just unlocked, it counts as seen from now on.</summary>
    public void SetupButton(PlayerHorseModel horse)
    {
        m_source = BalancingManager.Get<BondXPSourcesTable>().TryGetBondingXPSourceDef(m_bondingActivity);
        if (m_source != null)
        {
            m_activityText.Get<LocaliseSmartText>()!.Key = $"{ACTIVITY_KEY}{m_bondingActivity}".ToLowerInvariant();
        }
        m_horse = horse;
        if (m_careActivityBondLocked && BondingManager.Instance.HasCareInteractionsUnlocked(horse)) horse.UnlockedSweetSpotSeen = true;
        RefreshButton();
    }

    public void RefreshButton()
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
        m_xpToGain = BondingManager.Instance.GetXPToGain(m_bondingActivity, m_horse);
        m_xpText.Get<LocaliseSmartText>()!.UpdateParameters(m_xpToGain);
        bool isLocked = m_careActivityBondLocked && !BondingManager.Instance.HasCareInteractionsUnlocked(m_horse);
        m_lock.Active = isLocked;
        m_timerText.Active = !isLocked;
        if (isLocked) ShowAvailable(false);
        else if (UpdateTimer()) TimerManager.Instance.RegisterTimer(this, UpdateTimer);
    }

    protected override void OnDisable()
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }

    /// <summary>Updates the remaining time. Returns false if the activity is available.</summary>
    bool UpdateTimer()
    {
        if (!HxTimeKeeper.Exists || m_horse == null) return false;
        long remaining = BondingManager.Instance.GetSecondsUntilActivity(m_horse, m_bondingActivity);
        ShowAvailable(remaining < 0);
        if (remaining < 0) return false;
        m_timerText.Get<ASmartText>()!.Text = Utils.GetTimeString(remaining, isRunningTimer: true, includeTimerIcon: true);
        return true;
    }

    void ShowAvailable(bool isAvailable)
    {
        m_button.Interactable = isAvailable;
        m_unavailableState.Active = !isAvailable;
        // Hidden while the remaining time covers it, and for a full heart.
        m_xp.Alpha = isAvailable && m_xpToGain > 0 ? 1 : 0;
    }
}
