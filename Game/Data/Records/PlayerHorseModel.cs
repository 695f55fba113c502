/// <summary>A horse of the player's.</summary>
sealed class PlayerHorseModel
{
    public long Id { get; init; }
}
