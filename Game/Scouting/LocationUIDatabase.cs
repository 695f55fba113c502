using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>A picture for each region and each fast travel point.</summary>
sealed class LocationUIDatabase(IReadOnlyDictionary<string, LocationUIDatabase.LocationUI> locations,
    IReadOnlyDictionary<string, LocationUIDatabase.LocationUI> travelPoints)
{
    public const string Bundle = "places.bundle";

    public sealed record LocationUI(SpriteResourceField LocationImage);

    /// <summary>Creates the database for all places of the valley.</summary>
    public static LocationUIDatabase Load()
    {
        var map = ValleyMap.Current;
        return new(map.Locations.ToDictionary(location => location.Id, location => Of(location.Id)),
            map.Places.Where(place => place.Kind == NamedPlaceKind.Travel).ToDictionary(place => place.Id, place => Of(place.Id)));

        static LocationUI Of(string id) => new(new(Bundle, $"Place/{id}"));
    }

    /// <summary>Returns null and logs an error if there is no picture.</summary>
    public SpriteResourceField? GetLocationImage(string locationID)
    {
        if (locations.GetValueOrDefault(locationID) is { } found) return found.LocationImage;
        Log.Error(LogID.UI, "Couldn't find LocationUI for ID: {0}", locationID);
        return null;
    }

    public SpriteResourceField? GetFastTravelLocationImage(string fastTravelLocationID)
    {
        if (travelPoints.GetValueOrDefault(fastTravelLocationID) is { } found) return found.LocationImage;
        Log.Error(LogID.UI, "Couldn't find FastTravelLocationUI for ID: {0}", fastTravelLocationID);
        return null;
    }
}
