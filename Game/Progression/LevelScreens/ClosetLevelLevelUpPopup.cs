using Quorvik.TreeFlowManager;

/// <summary>The level-up screen for the closet: the player's avatar, and the new looks of wild horses.</summary>
sealed class ClosetLevelLevelUpPopup : HxWindow
{
    const float Width = 1400, PictureSize = 340;
    /// <summary>The size of the outline that is shown until a portrait is ready, as a share of the picture.</summary>
    const float WaitingSize = 0.4f;

    readonly RewardItemListComposite m_rewardItemListComposite = new();
    readonly HorseModelComposite m_horseComposite = new();
    readonly AvatarModelComposite m_avatarComposite = new();
    readonly ClosetLevelComposite m_closetLevelComposite = new();
    RewardItemScrollGridUI m_cards = null!;

    [Scene("ClosetLevelUpPopup")]
    static void Build(Scene scene)
    {
        var popup = new ClosetLevelLevelUpPopup { OnLoadStab = UiSounds.LevelUp };
        var status = Ui.Heading(Words.Of(""));
        Box player = HorsePicture.Waiting(PictureSize * WaitingSize, "rider"), horse = HorsePicture.Waiting(PictureSize * WaitingSize);
        scene.AddPopup(popup, Ui.Popup("closet_level.level_up",
        [
            status,
            new Box("Pictures")
            {
                new Row { Spacing = Gap.Base, Alignment = Align.Centre },
                popup.m_closetLevelComposite, popup.m_horseComposite, popup.m_avatarComposite,
                new ClosetLevelStatusUI(status.Get<LocaliseSmartText>()!),
                HorsePicture.Framed(Picture(new AvatarPortraitUI { ProfileSize = PortraitSizes.Large, Placeholder = player }, player)),
                HorsePicture.Framed(Picture(new HorsePortraitUI
                {
                    ProfileSize = PortraitSizes.Large, PortraitType = HorsePortraitType.UpperBody, BackgroundID = "meadow",
                    Placeholder = horse,
                }, horse)),
            },
            Ui.Text(Words.Of("closet_level.why")),
            // One row is enough for most levels.
            LevelCard.Coats(popup.m_rewardItemListComposite, out popup.m_cards, columns: 6, rowsInView: 1),
        ],
        [Ui.MainButton(Words.Of("core.continue"), popup.Close)], Width));
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("ClosetLevelUpPopup");

    [Tour("ClosetLevelUpPopup")]
    static object? TwoLevels()
    {
        GameState.Instance.ClosetXP.LastLevelUpProcessed = ClosetXPManager.Instance.GetClosetLevel() - 2;
        return null;
    }

    protected override bool IsForReading => true;

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        MenuFrameOverlay.Instance?.SuppressXPUpdates(false);
        var closet = ClosetXPManager.Instance;
        var coats = new List<IHorseGachaElement>();
        for (int level = LevelUpManager.Instance.GetLastClosetLevelProcessed() + 1; level <= closet.GetClosetLevel(); level++)
            coats.AddRange(closet.GetHorseGachaElementsUnlockedForLevel(level, getCharmExclusive: false));
        var list = new RewardItemList(coats);
        m_rewardItemListComposite.Show(list);
        LevelCard.Deal(m_cards, list);
        m_avatarComposite.Show(GameState.Instance.PlayerAvatar);
        if (closet.GetLevelDef(closet.GetClosetLevel()) is { } now)
        {
            m_closetLevelComposite.Show(now);
            if (CustomHorseManager.Instance.GetCustomHorseModel(now.FeatureHorseID) is { } horse) m_horseComposite.Show(horse);
        }
        LevelUpManager.Instance.OnCurrentClosetLevelProcessed();
    }

    protected override Task OnHide(FlowContext context)
    {
        LevelUpManager.Instance.OnClosetLevelUpClosed();
        return base.OnHide(context);
    }

    /// <param name="waiting">Shown until the portrait is ready.</param>
    static Box Picture(Component portrait, Box waiting) => new("Picture")
    {
        new LayoutElement { Preferred = new(PictureSize, PictureSize) }, Skin.Surface("mat", "lakeLight"), waiting,
        new Box("Photo") { portrait },
    };
}
