using Quorvik.UI;

/// <summary>Shows the waiting time for the result.</summary>
sealed class DressUpCompSubmitDurationUI(LocaliseSmartText durationText) : Component,
    IInformationView<DressUpCompManager.CurrentDressUpComp>
{
    const int SecondsInMinute = 60;

    public static Box Build(Colour? colour = null)
    {
        var text = Ui.Text(Words.Of("dress_up.duration", ""), TextSize.Small, colour: colour ?? Palette.InkSoft);
        text.Add(new DressUpCompSubmitDurationUI(text.Get<LocaliseSmartText>()!));
        return text;
    }

    public void Show(DressUpCompManager.CurrentDressUpComp comp)
    {
        int minutes = comp.IsSubComp ? BalancingSettings.Instance.DressUpComps.SubscriberEventTimeCollectMinutes
            : comp.CompDef.CollectTimerMinutes;
        int seconds = minutes * SecondsInMinute;
        durationText.UpdateParameters(Utils.GetTimeString(seconds, isRunningTimer: false, includeTimerIcon: false));
    }
}
