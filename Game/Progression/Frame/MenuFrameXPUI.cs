using Quorvik.UI;

/// <summary>Shows a level with a bar for the progress to the next one.</summary>
sealed class MenuFrameXPUI(bool playerXP, ASmartText levelNumText, ImageSlicedFilled fillImage, TweenAnimator tweenAnimator) : Component
{
    int m_curentLevel = -1, m_currentXP = -1, m_xpShown = -1, m_xpToNextLevel = -1;
    bool m_visible;

    public bool IsHeld { get; private set; }
    /// <summary>The displayed level, which may differ from the real one.</summary>
    public int LevelShown { get; private set; } = -1;

    /// <summary>True only when the opening animation has ended.</summary>
    public bool IsVisible() => tweenAnimator.ActiveSequence == TweenAnimator.SequenceState.AfterEntry;

    public void SetVisiblity(bool visible)
    {
        m_visible = visible;
        if (visible) Owner.Active = true;
        Play();
    }

    public void SuppressUpdates(bool suppress)
    {
        if (IsHeld == suppress) return;
        IsHeld = suppress;
        if (!suppress) SetAmountsShown(m_curentLevel, m_currentXP, ignoreSuppressUpdates: false);
    }

    /// <param name="xp">Counted from the beginning of the level.</param>
    public void SetCurrentAmounts(int level, int xp)
    {
        (m_curentLevel, m_currentXP) = (level, xp);
        SetAmountsShown(level, xp, ignoreSuppressUpdates: false);
    }

    /// <summary>A bar that hasn't shown a level yet is updated even while it is frozen.</summary>
    public void SetAmountsShown(int level, int xp, bool ignoreSuppressUpdates)
    {
        if (IsHeld && !ignoreSuppressUpdates && LevelShown >= 0) return;
        bool isNewLevel = level != LevelShown;
        if (isNewLevel)
        {
            LevelShown = level;
            m_xpToNextLevel = XPRequired(level + 1);
            levelNumText.Text = Utils.GetNumberString(level);
        }
        if (xp == m_xpShown && !isNewLevel) return;
        m_xpShown = xp;
        fillImage.FillAmount = m_xpToNextLevel < 1 ? 1 : Math.Clamp((float)xp / m_xpToNextLevel, 0, 1);
    }

    /// <summary>
    /// Also counts while the display is frozen. When the level has risen meanwhile, the bar of the old level stays full until the display
    /// is released.
    /// </summary>
    public async Task LerpXP(int from, int to, float seconds)
    {
        for (float share = 0; share < 1;)
        {
            share = seconds > 0 ? Math.Clamp(share + Clock.RealDelta / seconds, 0, 1) : 1;
            SetAmountsShown(LevelShown, (int)(from + share * (to - from)), ignoreSuppressUpdates: true);
            await Loop.NextFrame();
            if (!this) return;
        }
        if (m_curentLevel == LevelShown) SuppressUpdates(false);
    }

    public Task LerpToCurrentXP(int from, float seconds) =>
        LerpXP(from, m_curentLevel == LevelShown ? m_currentXP : m_xpToNextLevel, seconds);

    public async Task LerpFromXPShownToCurrentXP(float seconds)
    {
        if (m_currentXP != m_xpShown) await LerpToCurrentXP(m_xpShown, seconds);
        else SuppressUpdates(false);
    }

    protected override void OnEnable() => Play();

    protected override void OnStart()
    {
        if (playerXP) PlayerXPManager.Instance.OnXPChanged += OnXPChanged;
        else ClosetXPManager.Instance.OnXPChanged += OnXPChanged;
        OnXPChanged(0);
    }

    protected override void OnDestroy()
    {
        if (playerXP && PlayerXPManager.Exists) PlayerXPManager.Instance.OnXPChanged -= OnXPChanged;
        if (!playerXP && ClosetXPManager.Exists) ClosetXPManager.Instance.OnXPChanged -= OnXPChanged;
    }

    int XPRequired(int level) => playerXP
        ? PlayerXPManager.Instance.GetLevelDef(level)?.XPRequired ?? -1
        : ClosetXPManager.Instance.GetLevelDef(level)?.XPRequired ?? -1;

    void OnXPChanged(int change)
    {
        if (playerXP) SetCurrentAmounts(PlayerXPManager.Instance.GetPlayerLevel(), PlayerXPManager.Instance.GetPlayerXPTowardsNextLevel());
        else SetCurrentAmounts(ClosetXPManager.Instance.GetClosetLevel(), ClosetXPManager.Instance.GetClosetXPTowardsNextLevel());
    }

    void Play()
    {
        if (!IsOn) return;
        bool isThere = tweenAnimator.ActiveSequence is TweenAnimator.SequenceState.Entry or TweenAnimator.SequenceState.AfterEntry;
        if (m_visible && !isThere) tweenAnimator.Play();
        else if (!m_visible && !tweenAnimator.TryExit(immediate: true)) Owner.Active = false;
    }
}
