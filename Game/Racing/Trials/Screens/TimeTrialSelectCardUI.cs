using Quorvik.TreeFlowManager;

/// <summary>The card of an available trial.</summary>
sealed class TimeTrialSelectCardUI : Component
{
    const string SUBHEADER_KEY = "time_trial.trail_number";
    const float Width = 560, Height = 540;

    readonly TimeTrialDataComposite m_timeTrialDataComposite = new();
    readonly LocaliseSmartText m_subHeaderText;
    readonly Box m_notRidden = Ui.Text(Words.Of("barrels.card.not_ridden"), TextSize.Small, colour: Palette.InkSoft);
    readonly HxTutorialTarget m_target = new("");
    TimeTrialDef m_timeTrialDef = new();
    int m_timeTrialNumber = -1;

    TimeTrialSelectCardUI()
    {
        var number = Ui.Text(Words.Of(SUBHEADER_KEY, 1), TextSize.Small, colour: Palette.InkSoft);
        m_subHeaderText = number.Get<LocaliseSmartText>()!;
        Card = new("Trial card", Pin.At(Align.Centre, Width, Height))
        {
            new LayoutElement { Min = new(Width, Height), Flexible = Vector2.Zero },
            this, m_target, m_timeTrialDataComposite,
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = OnPress },
            new Column { Padding = new(Gap.Base, Gap.Tight, Gap.Base, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            number, TrialCards.Picture(Width - 2 * Gap.Base), TrialCards.Name(), TrialCards.Facts(), TrialCards.Best(), m_notRidden,
        };
    }

    Box Card { get; }

    public static Box Build(out TimeTrialSelectCardUI card) => (card = new()).Card;

    /// <param name="index">Its position among the available trials, starting with 0.</param>
    public void Init(int index, string trialID)
    {
        if (trialID != m_timeTrialDef.TimeTrialID && !NPCChallengerManager.Instance.HasCurrentChallenge)
            HxAnalytics.CTAEvent.FeatureConsumption.TimeTrial(trialID, HxAnalytics.CountType.Impression);
        m_timeTrialDef = BalancingManager.Get<TimeTrialTable>().Get(trialID) ?? new();
        (m_timeTrialNumber, Owner.Name) = (index + 1, $"Trial card {trialID}");
        m_target.SetTargetTag($"Trial.{trialID}", isArrayElement: false);
        m_subHeaderText.UpdateParameters(m_timeTrialNumber);
        m_notRidden.Active = !TimeTrialManager.HasResult(TimeTrialManager.Instance.CurrentTrialType, m_timeTrialDef);
        m_timeTrialDataComposite.Show(m_timeTrialDef);
    }

    public void OnPress()
    {
        HxAnalytics.CTAEvent.FeatureConsumption.TimeTrial(m_timeTrialDef.TimeTrialID, HxAnalytics.CountType.Click);
        TimeTrialManager.Instance.CurrentTrialDef = m_timeTrialDef;
        FlowManager.Instance.TriggerWithContext("TimeTrialOverviewScreen", new TimeTrialOverviewScreen.ContextData(m_timeTrialNumber));
    }
}
