/// <summary>The layers of a head for one pose; each may be missing.</summary>
sealed class HeadSetup
{
    public Image? ExpressionImage { get; init; }
    public Image? EyesImage { get; init; }
    public SceneObject? Hat { get; init; }

    public void Disable()
    {
        ExpressionImage?.Owner.Active = false;
        EyesImage?.Owner.Active = false;
        Hat?.Active = false;
    }
}
