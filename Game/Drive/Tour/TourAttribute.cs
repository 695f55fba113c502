/// <summary>
/// Marks a method that provides the data that a screen needs to open in the tour: `[Tour("RenameHorsePopup")] static object Horse() =>
/// PlayerHorseManager.Instance.GetCurrentRidingHorse()`.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class TourAttribute(string place) : Attribute
{
    public string Place => place;
    /// <summary>The place from where a player opens it: the hub, a screen, or "Game" for a ride.</summary>
    public string From { get; init; } = "";
}
