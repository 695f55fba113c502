/// <summary>The indicator of the player; points in the player's direction.</summary>
sealed class PlayerMapIndicatorUI : MapIndicatorUI
{
    public override void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        base.Init(manager, indicator, type);
        UpdateIndicator();
    }

    public override void UpdateIndicator()
    {
        base.UpdateIndicator();
        if (Indicator.Target is Component target and (PlayerSpawnPoint or Horse3DInstanceGamePlayer or PlaceholderPlayerPosition))
            Transform.LocalRotation = Roll(-Utils.GetYaw(target.Transform));
    }
}
