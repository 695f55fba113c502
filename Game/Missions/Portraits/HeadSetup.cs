/// <summary>The layers of a head, where one pose has it. Any may be missing.</summary>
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
