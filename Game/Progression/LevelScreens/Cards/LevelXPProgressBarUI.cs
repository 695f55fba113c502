using Quorvik.UI;

/// <summary>
/// Shows the progress from a card's level to the next one. After a level-up the bars fill one by one, from the last level that was shown to
/// the current one.
/// </summary>
abstract class ALevelXPProgressBarUI<TDef>(LevelConnector connector) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    Tween? m_filling;
    Routine? m_reaching;

    public void Show(TDef level)
    {
        m_filling?.Stop();
        m_reaching?.Stop();
        var ladder = LevelLadder.Of<TDef>();
        int number = level.Level, first = ladder.LastProcessed;
        bool isAnimated = ladder.IsLevelUpPending && first <= number && number <= ladder.Level;
        float seconds = LevelUpManager.Instance.XPBarLerpTime / Math.Max(ladder.Level - first + 1, 1);
        float delay = isAnimated ? seconds * (number - first) : 0;
        if (isAnimated) m_reaching = Run(stop => DelayReachXPLabel(delay, stop));
        else if (number <= ladder.Level) ShowLabel(connector.Reached);
        else ShowLabel(number == ladder.Level + 1 && !ladder.IsLevelUpPending ? connector.Next : connector.Future);

        connector.Bar.Active = number < ladder.MaxLevel;
        if (!connector.Bar.Active) return;
        int needed = ladder.XPRequired(number + 1), has = number < ladder.Level ? needed : number == ladder.Level ? ladder.XP : 0;
        float share = needed > 0 ? Math.Clamp((float)has / needed, 0, 1) : 0;
        connector.Fill.FillAmount = isAnimated ? 0 : share;
        if (isAnimated)
            m_filling = Tween.Run(seconds, part => connector.Fill.FillAmount = share * part).With(Ease.Linear).Delay(delay).OwnedBy(this);
    }

    void ShowLabel(SceneObject shown)
    {
        foreach (var label in (ReadOnlySpan<SceneObject>)[connector.Future, connector.Reached, connector.Next])
            label.Active = label == shown;
    }

    async Task DelayReachXPLabel(float delay, CancellationToken stop)
    {
        ShowLabel(connector.Future);
        await Loop.Delay(delay, TimeKind.Real, stop);
        ShowLabel(connector.Reached);
    }
}

sealed class PlayerLevelXPProgressBarUI(LevelConnector connector) : ALevelXPProgressBarUI<PlayerLevelDef>(connector);
sealed class ClosetLevelXPProgressBarUI(LevelConnector connector) : ALevelXPProgressBarUI<ClosetLevelDef>(connector);
