/// <summary>
/// Marks a method that gives the tour what a screen needs to open:
/// `[Tour("RenameHorsePopup")] static object Horse() => PlayerHorseManager.Instance.GetCurrentRidingHorse()`.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class TourAttribute(string place) : Attribute
{
    public string Place => place;
    /// <summary>Where a player opens it: the hub, a screen, or "Game" for a ride.</summary>
    public string From { get; init; } = "";
}
