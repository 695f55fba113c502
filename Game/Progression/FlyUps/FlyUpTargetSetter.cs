/// <summary>On a counter: what it counts flies here.</summary>
sealed class FlyUpTargetSetter(FlyUpManager.FlyUpTypes flyUpType) : CanvasPart
{
    protected override void OnCreate() => FlyUpManager.Instance?.SetFlyUpTarget(flyUpType, Transform);
}
