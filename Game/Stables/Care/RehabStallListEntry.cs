using Quorvik.Core.Logging;
using Quorvik.UI;
using static HorseRehabScreen;

/// <summary>A rehab stall in the list: its horse and the remaining time, or how the player can get the stall.</summary>
sealed class RehabStallListEntry : ScrollGridObject
{
    const float Width = 372, Height = 128, Picture = 104;

    readonly HorseModelComposite m_horseComposite = new();
    readonly Box m_unlockByLevelUI, m_unlockByPCUI, m_ownedStallUI, m_emptyStallUI, m_occupiedStallUI, m_selectedStallUI, m_lockedVIPUI,
        m_rehabCompleteUI, m_timerUI;
    readonly LocaliseSmartText m_playerLevelText;
    readonly ASmartText m_pcCostText, m_timerText;
    HorseRehabScreen? m_rehabScreen;
    StallEntry? m_stall;

    RehabStallListEntry()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        var level = Ui.Label(Words.Of("rehab.stalls.level", 1));
        m_playerLevelText = level.Get<LocaliseSmartText>()!;
        var price = Ui.Label("");
        m_pcCostText = price.Get<ASmartText>()!;
        var timer = Ui.Label("", TextSize.Small, colour: Palette.InkSoft);
        m_timerText = timer.Get<ASmartText>()!;
        m_timerUI = Line("Time", timer);
        m_rehabCompleteUI = Line("Well", Ui.Icon("heart", 28), Ui.Label(Words.Of("rehab.stalls.well"), TextSize.Small));
        var name = Ui.Label("", place: Align.Left);
        name.Get<ASmartText>()!.ResizeTextForBestFit = true;
        var waiting = HorsePicture.Waiting(Picture * 0.5f);
        m_occupiedStallUI = new("Horse")
        {
            m_horseComposite, new HorseNameUI(name.Get<ASmartText>()!),
            new Row { Padding = Gap.Tight, Spacing = Gap.Base, Alignment = Align.Left },
            new Box("Picture")
            {
                new LayoutElement { Min = new(Picture), Preferred = new(Picture) },
                new HorsePortraitUI { PortraitType = HorsePortraitType.Head, ShowTack = false, Placeholder = waiting },
                HorsePicture.Bust(), waiting,
            },
            new Box("Words") { new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft }, name, m_timerUI, m_rehabCompleteUI },
        };
        m_emptyStallUI = State("Empty", "stall-care", Ui.Label(Words.Of("rehab.stalls.empty"), colour: Palette.InkSoft));
        m_ownedStallUI = new("Stall") { m_emptyStallUI, m_occupiedStallUI };
        m_unlockByLevelUI = State("Level", "lock", level);
        m_unlockByPCUI = State("Price", "plus", Ui.Label(Words.Of("rehab.stalls.buy")), price);
        m_lockedVIPUI = State("Members", "membership", Ui.Label(Words.Of("rehab.stalls.members")));
        m_selectedStallUI = new("Chosen") { Skin.Ring("card", "chosen") };
    }

    public static SceneObject Build()
    {
        var entry = new RehabStallListEntry();
        return new Box("Care stall", Pin.At(Align.Centre, Width, Height))
        {
            entry, new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = entry.StallOnClick },
            entry.m_ownedStallUI, entry.m_unlockByLevelUI, entry.m_unlockByPCUI, entry.m_lockedVIPUI, entry.m_selectedStallUI,
        };
    }

    public void StallOnClick()
    {
        if (m_stall != null) m_rehabScreen?.StallOnClick(m_stall);
    }

    public void Init(HorseRehabScreen screen, StallEntry entry, bool selectedStall)
    {
        (m_rehabScreen, m_stall) = (screen, entry);
        var stall = entry.Stall;
        bool isOfMembers = stall is { IsSubscriberStall: true } && !SubscriptionsManager.Instance.IsSubscribed;
        bool isOwned = stall != null && (!isOfMembers || !stall.IsEmpty);
        m_ownedStallUI.Active = isOwned;
        m_unlockByLevelUI.Active = entry.PlayerUnlockLevel > 0;
        m_unlockByPCUI.Active = entry.PurchaseCost != null;
        m_lockedVIPUI.Active = isOfMembers && stall!.IsEmpty;
        m_selectedStallUI.Active = isOwned && selectedStall;
        if (!isOwned)
        {
            if (entry.PlayerUnlockLevel > 0) m_playerLevelText.UpdateParameters(entry.PlayerUnlockLevel);
            if (entry.PurchaseCost is not { } cost) return;
            if (cost.CostCurrency != CurrencyType.Premium) Log.Info(LogID.UI, "Unhandled cost type for rehab stall purchase");
            m_pcCostText.Text = Utils.GetCurrencyCostString(CurrencyType.Premium, cost.CostAmount, includeIcon: true,
                useCantAffordTextColour: false, showRealMoney: true) ?? "";
            return;
        }
        (m_emptyStallUI.Active, m_occupiedStallUI.Active) = (stall!.IsEmpty, !stall.IsEmpty);
        m_rehabCompleteUI.Active = m_timerUI.Active = false;
        if (stall.IsEmpty || PlayerHorseManager.Instance.GetOwnedHorse(stall.HorseID) is not { } horse) return;
        m_horseComposite.Show(horse);
        int seconds = RehabManager.Instance.GetRehabSecondsRemaining(stall.HorseID);
        (m_rehabCompleteUI.Active, m_timerUI.Active) = (seconds < 1, seconds > 0 && !IsLesson(stall.HorseID));
        m_timerText.Text = Utils.GetTimeString((long)seconds, isRunningTimer: true, includeTimerIcon: true);
    }

    static Box Line(string name, params Box[] parts) => new(name) { new Row { Spacing = Gap.Tight, Alignment = Align.Left }, parts };

    static Box State(string name, string icon, params Box[] words) => new(name)
    {
        new Row { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Left },
        Ui.Icon(icon, 64), new Box("Words") { new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft }, words },
    };
}
