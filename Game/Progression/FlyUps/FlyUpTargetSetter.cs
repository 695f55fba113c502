/// <summary>Makes its object the target for icons of this type.</summary>
sealed class FlyUpTargetSetter(FlyUpManager.FlyUpTypes flyUpType) : CanvasPart
{
    protected override void OnCreate() => FlyUpManager.Instance?.SetFlyUpTarget(flyUpType, Transform);
}
