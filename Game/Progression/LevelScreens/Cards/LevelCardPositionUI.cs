using Quorvik.UI;

/// <summary>Raises the card of the next level; after a level-up it moves on to the following card.</summary>
abstract class ALevelCardPositionUI<TDef>(RectTransform card) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    const float TweenUpDuration = 0.4f, NonLevelUpTweenDelay = 0.15f;

    static readonly Vector2 s_nextLevelPosition = new(0, 44);

    Tween? m_rising;
    bool m_initialised;

    public void Show(TDef level)
    {
        var ladder = LevelLadder.Of<TDef>();
        m_rising?.Stop();
        if (ladder.IsLevelUpPending)
        {
            card.AnchoredPosition = level.Level == ladder.Level ? s_nextLevelPosition : Vector2.Zero;
            m_initialised = true;
            return;
        }
        if (level.Level != ladder.Level + 1)
        {
            card.AnchoredPosition = Vector2.Zero;
            return;
        }
        if (!m_initialised) card.AnchoredPosition = s_nextLevelPosition;
        else
            m_rising = Tween.To(() => card.AnchoredPosition, place => card.AnchoredPosition = place, s_nextLevelPosition, TweenUpDuration)
                .With(Pace.In).Delay(NonLevelUpTweenDelay).OwnedBy(this);
        m_initialised = false;
    }

    protected override void OnDisable() => m_rising?.Stop();
}

sealed class PlayerLevelCardPositionUI(RectTransform card) : ALevelCardPositionUI<PlayerLevelDef>(card);
sealed class ClosetLevelCardPositionUI(RectTransform card) : ALevelCardPositionUI<ClosetLevelDef>(card);
