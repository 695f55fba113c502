/// <summary>The subjects of letters in the morning.</summary>
enum EveningDeed
{
    None, Befriended, CameHome, Named, ShowWon, BondGrown, CakePromised, ChapterEnded, ChaseWon, BarrelsWon, TrialWon, ErrandsDone,
    Photographed, RaceLost, ErrandLeft, Dressed, TackBought, Traded, Groomed, Gathered, Rode,
}

/// <summary>
/// A letter about the last evening; the most important ones come first in the table. Its texts have the keys "morning.ID.title" and
/// "morning.ID.body"; {0} is the horse's name.
/// </summary>
sealed record MorningLetter
{
    public string LetterID { get; init; } = "";
    public EveningDeed Deed { get; init; }
    public ConversationCharacter Sender { get; init; }
}

sealed class MorningLetterTable() : ABalancingDataTable<MorningLetter>(row => row.LetterID);
