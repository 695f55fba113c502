using Quorvik.UI;

/// <summary>The card of an unlocked chapter.</summary>
sealed class RewardChapterUI : ScrollGridObject
{
    readonly Box m_text = Ui.Label(Words.Of("reward.chapter", 1));

    public static Box Build()
    {
        var card = new RewardChapterUI();
        return UnlockCard.Build(card, "book", card.m_text);
    }

    public void Init(int chapterIndex) => m_text.Get<LocaliseSmartText>()!.UpdateParameters($"{chapterIndex}");
}
