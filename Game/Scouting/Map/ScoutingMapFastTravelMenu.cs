using Quorvik.UI;

/// <summary>The card of a fast travel point: its picture, and a button to travel there.</summary>
sealed class ScoutingMapFastTravelMenu : AScoutingMapContextMenu
{
    FastTravelPoint? m_fastTravelPoint;

    public required LocaliseSmartText Title { get; init; }
    public required SpriteAsyncImage LocationImage { get; init; }

    public static Box Build(out ScoutingMapFastTravelMenu menu)
    {
        var title = Ui.Heading(Words.Of(""), TextSize.Title);
        var picture = ScoutingMapCards.Photograph(out var image);
        menu = new() { Title = title.Get<LocaliseSmartText>()!, LocationImage = image };
        return ScoutingMapCards.Card("Travel point", menu, title, picture,
            Ui.MainButton(Words.Of("scouting.travel"), menu.TravelToPoint, "Travel there", "signpost"));
    }

    public override void Refresh(ScoutScreen scoutScreen, MapIndicator indicator)
    {
        base.Refresh(scoutScreen, indicator);
        if (indicator.Target is not FastTravelPoint point) return;
        m_fastTravelPoint = point;
        Title.Key = point.LocationKey;
        if (ScoutingManager.Instance.LocationUIDatabase.GetFastTravelLocationImage(point.ID) is { } image)
            LocationImage.LoadSprite(image, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }

    public void TravelToPoint()
    {
        m_fastTravelPoint?.GotoFastTravelPoint();
        m_scoutScreen?.RideOnClick();
    }
}
