/// What traits change about a ride.
sealed partial class HorseTraitsManager
{
    /// <summary>Horse or rider wear something else since a moment ago.</summary>
    public void OnCosmeticsRefreshedWhileRiding() { }
}
