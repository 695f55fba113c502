/// <summary>The indicator of a fast travel point.</summary>
sealed class FastTravelMapIndicatorUI : MapIndicatorUI
{
    public override void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        base.Init(manager, indicator, type);
        if (indicator.Target is FastTravelPoint point) Owner.Name = point.ID;
        UpdateIndicator();
    }
}
