using Quorvik.Core;
using Quorvik.UI;

/// <summary>Builds the popup: a plain card, or a decorated one when the story continues.</summary>
sealed partial class GenericRewardsPopup
{
    /// <summary>All counters of the menu frame that amounts can fly to.</summary>
    const MenuFrameElements Counters = MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency | MenuFrameElements.ScoutTokens
        | MenuFrameElements.GameModeEnergy | MenuFrameElements.PlayerLevel | MenuFrameElements.ClosetLevel;

    readonly RewardItemListComposite m_rewardItemListComposite = new();
    readonly Box m_nothingUI = Ui.Empty("bag", "reward.nothing");
    readonly Box m_title = Ui.PopupTitle(Words.Of("reward.title"));
    readonly HorsePortraitUI m_face = new() { PortraitType = HorsePortraitType.Head, ProfileSize = PortraitSizes.Card };
    readonly Box m_horse;
    readonly List<SceneObject> m_storyMissionRewardsUI = [], m_standardRewardsUI = [];
    RewardItemScrollGridUI m_rewardItemScrollGrid = null!;
    SceneObject m_tapToSkipButton = null!, m_continueUI = null!, m_bonusRewardsIVIButton = null!;

    GenericRewardsPopup() => m_horse = Seal(120, Align.TopLeft, 0, new("Face", Pin.Fill(8)) { m_face });

    [Scene("GenericRewardsPopup")]
    static void Build(Scene scene)
    {
        var popup = new GenericRewardsPopup { MenuFrameState = Counters };
        scene.AddPopup(popup, popup.Card());
    }

    Box Card()
    {
        m_continueUI = Ui.MainButton(Words.Of("core.continue"), ContinueOnClick, "Continue");
        m_bonusRewardsIVIButton = IVIButtonController.Offer(
            Ui.Button(Words.Of("reward.video_bonus"), BonusRewardIVIOnClick, "Video bonus", "play"),
            "reward.video_bonus", "reward.member_bonus");
        var cards = new Box("Cards")
        {
            new Column { Expands = Axis.Width }, m_rewardItemListComposite,
            m_nothingUI, RewardItemScrollGridUI.Build(out m_rewardItemScrollGrid),
        };
        // Reserves the height of the buttons, which appear later.
        var buttons = new Box("Answers")
        {
            new LayoutElement { Min = new(-1, 64) }, new Row { Spacing = Gap.Base, Alignment = Align.Centre },
            m_bonusRewardsIVIButton, m_continueUI,
        };
        var card = Ui.Popup(m_title, [cards], [buttons], Ui.Wide);
        foreach (var trimming in Trimmings()) card.Add(trimming);
        card.Add(m_tapToSkipButton = SkipButton());
        return card;
    }

    /// <summary>An invisible button over the whole screen: a press anywhere reveals the remaining cards.</summary>
    Box SkipButton() => new("Show all", Pin.Fill(-2000))
    {
        new LayoutElement { LeaveOut = true },
        new Image { Colour = Colour.Clear },
        new Button { Clicked = SkipAnimations },
    };

    IEnumerable<SceneObject> Trimmings()
    {
        var seam = new Box("Seam", Pin.Fill(Gap.Tight))
        {
            new LayoutElement { LeaveOut = true }, new Stitches { Radius = Gap.Base, Colour = Palette.Leather, TakesPointers = false },
        };
        m_storyMissionRewardsUI.AddRange([seam, Seal("book", Align.TopLeft, Gap.Base), Seal("rosette", Align.TopRight, -Gap.Base)]);
        m_standardRewardsUI.Add(Seal("gift", Align.TopLeft, Gap.Base));
        return [.. m_storyMissionRewardsUI, .. m_standardRewardsUI, m_horse];
    }

    /// <summary>A round badge that appears at a corner of the card.</summary>
    static Box Seal(string icon, Align corner, float x) =>
        Seal(84, corner, x, new Box("Icon", Pin.Fill(14)) { Skin.Picture(Skin.Icon(icon)) });

    static Box Seal(float size, Align corner, float x, Box picture) => new("Seal", Pin.At(corner, size, size, x, Gap.Roomy))
    {
        new LayoutElement { LeaveOut = true },
        new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn(Pace.PageTurn) },
        Skin.Surface("disc", "linen"), picture,
    };

    void ShowPresentation(bool isStory, bool isBought, HorseModel? horse)
    {
        m_title.Get<LocaliseSmartText>()!.Key = isStory ? "reward.title_story" : isBought ? "reward.title_bought" : "reward.title";
        m_storyMissionRewardsUI.SetActive(isStory);
        m_standardRewardsUI.SetActive(!isStory && !isBought && horse == null);
        m_horse.Active = !isStory && horse != null;
        if (m_horse.Active) m_face.Show(horse!);
    }
}
